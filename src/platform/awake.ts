import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let last = 0;

/**
 * Keeps the screen on until the returned function is called: a phone that locks itself halts the app, and with it what
 * is being sent.
 */
export function stayAwake(): () => void {
  const tag = `sending ${++last}`;
  const isOn = activateKeepAwakeAsync(tag);
  return () => void isOn.then(() => deactivateKeepAwake(tag)).catch(() => {});
}
