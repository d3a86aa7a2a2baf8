import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let tagCount = 0;

/**
 * Keeps the screen on until the returned function is called: a phone that locks itself suspends the app, and with it
 * any upload.
 */
export function stayAwake(): () => void {
  const tag = `sending ${++tagCount}`;
  const isOn = activateKeepAwakeAsync(tag);
  return () => void isOn.then(() => deactivateKeepAwake(tag)).catch(() => {});
}
