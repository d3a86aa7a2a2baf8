import { observable } from '../utils/observable';

/** Each wish that the screen needn't stand upright; `layDown` keeps them. */
export const landscape = observable<readonly { freely: boolean }[]>([]);

/** A browser turns only what fills the whole screen, and most not even that: then people turn the phone themselves. */
async function turn() {
  const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
  const wish = landscape.get().at(-1);
  await lockAsync(
    wish?.freely ? OrientationLock.DEFAULT : wish ? OrientationLock.LANDSCAPE : OrientationLock.PORTRAIT_UP,
  );
}

/** Lays the screen on its side until what it gives is called, or `freely` lets people turn it. The last wish counts. */
export function layDown(freely = false): () => void {
  const wish = { freely };
  landscape.set([...landscape.get(), wish]);
  turn().catch(() => {});
  return () => {
    landscape.set(landscape.get().filter(one => one !== wish));
    turn().catch(() => {});
  };
}
