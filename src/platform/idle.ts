// Nothing to do: only browsers draw the rest of a list in idle time.
export {};
