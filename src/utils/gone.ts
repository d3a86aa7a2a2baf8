/** Thrown to whoever still waits for something when the form was left or the person signed out. Nobody is told of it. */
export const GONE = 'Gone';
