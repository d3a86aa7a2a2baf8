import { observable } from '../utils/observable';

/** The wishes for a screen that isn't upright, from the calls of `layDown` that haven't ended. */
export const landscape = observable<readonly { freely: boolean }[]>([]);

/** Turns the screen as the newest wish says. Most browsers refuse: then people turn the phone themselves. */
async function turn() {
  const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
  const wish = landscape.get().at(-1);
  await lockAsync(
    wish?.freely ? OrientationLock.DEFAULT : wish ? OrientationLock.LANDSCAPE : OrientationLock.PORTRAIT_UP,
  );
}

/** Lays the screen on its side until the returned function is called; with `freely` it turns with the phone. */
export function layDown(freely = false): () => void {
  const wish = { freely };
  landscape.set([...landscape.get(), wish]);
  turn().catch(() => {});
  return () => {
    landscape.set(landscape.get().filter(one => one !== wish));
    turn().catch(() => {});
  };
}
