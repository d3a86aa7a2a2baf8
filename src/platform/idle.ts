// Phones draw the rest of a list by themselves.
export {};
