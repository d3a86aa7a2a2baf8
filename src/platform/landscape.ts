import { observable } from '../utils/observable';

/** Requests for another orientation than portrait, one per active call of `lockLandscape`. */
export const landscape = observable<readonly { mayRotate: boolean }[]>([]);

/** Applies the newest request, else portrait. Most browsers refuse: then users turn the phone themselves. */
async function turn() {
  const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
  const wish = landscape.get().at(-1);
  await lockAsync(
    wish?.mayRotate ? OrientationLock.DEFAULT : wish ? OrientationLock.LANDSCAPE : OrientationLock.PORTRAIT_UP,
  );
}

/** Locks the screen in landscape, or with `mayRotate` lets it rotate, until the returned function is called. */
export function lockLandscape(mayRotate = false): () => void {
  const wish = { mayRotate };
  landscape.set([...landscape.get(), wish]);
  turn().catch(() => {});
  return () => {
    landscape.set(landscape.get().filter(one => one !== wish));
    turn().catch(() => {});
  };
}
