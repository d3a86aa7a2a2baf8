import { observable } from '../utils/observable';

/** Requests for another orientation than portrait, until they are withdrawn. */
export const orientationRequests = observable<readonly { orientation: 'landscape' | 'any' }[]>([]);

/** Applies the newest request, else portrait. Most browsers refuse: then users turn the phone themselves. */
async function applyOrientation() {
  const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
  const { DEFAULT, LANDSCAPE, PORTRAIT_UP } = OrientationLock;
  const wanted = orientationRequests.get().at(-1)?.orientation;
  await lockAsync(wanted === 'any' ? DEFAULT : wanted ? LANDSCAPE : PORTRAIT_UP);
}

function request(orientation: 'landscape' | 'any'): () => void {
  const wish = { orientation };
  orientationRequests.set([...orientationRequests.get(), wish]);
  applyOrientation().catch(() => {});
  return () => {
    orientationRequests.set(orientationRequests.get().filter(one => one !== wish));
    applyOrientation().catch(() => {});
  };
}

/** Requests landscape until the returned function is called. */
export const lockLandscape = (): (() => void) => request('landscape');
/** Lets the screen rotate until the returned function is called. */
export const allowRotation = (): (() => void) => request('any');
