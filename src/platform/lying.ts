import { observable } from '../utils/observable';

/** Each wish that the screen needn't stand upright; `layDown` keeps them. */
export const lying = observable<readonly { freely: boolean }[]>([]);
