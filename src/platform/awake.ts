import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let last = 0;

/**
 * Keeps the screen on until what it gives is called: a phone that locks itself meanwhile halts the app, and with it what
 * is being sent.
 */
export function stayAwake(): () => void {
  const tag = `sending ${++last}`;
  const isOn = activateKeepAwakeAsync(tag);
  return () => void isOn.then(() => deactivateKeepAwake(tag)).catch(() => {});
}
