import { observable } from '../utils/observable';

/** Requests for another orientation than portrait, until they are withdrawn. */
export const landscape = observable<readonly { mayRotate: boolean }[]>([]);

/** Applies the newest request, else portrait. Most browsers refuse: then users turn the phone themselves. */
async function turn() {
  const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
  const wish = landscape.get().at(-1);
  await lockAsync(
    wish?.mayRotate ? OrientationLock.DEFAULT : wish ? OrientationLock.LANDSCAPE : OrientationLock.PORTRAIT_UP,
  );
}

function request(mayRotate: boolean): () => void {
  const wish = { mayRotate };
  landscape.set([...landscape.get(), wish]);
  turn().catch(() => {});
  return () => {
    landscape.set(landscape.get().filter(one => one !== wish));
    turn().catch(() => {});
  };
}

/** Locks the screen in landscape until the returned function is called. */
export const lockLandscape = (): (() => void) => request(false);
/** Lets the screen rotate until the returned function is called. */
export const allowRotation = (): (() => void) => request(true);
