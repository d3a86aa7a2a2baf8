// Nothing to do: only browsers can show a page again that the user has left.
export {};
