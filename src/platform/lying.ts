import { observable } from '../utils/observable';

/** How many want the screen on its side; `layDown` counts them. */
export const lying = observable(0);
