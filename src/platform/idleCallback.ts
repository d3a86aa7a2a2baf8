// Nothing to do: only browsers render the rest of a list in idle time.
export {};
