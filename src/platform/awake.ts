import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { AppState } from 'react-native';

let tagCount = 0;

/**
 * Keeps the screen on until the returned function is called: a phone that locks itself suspends the app, and with it
 * any upload.
 */
export function stayAwake(): () => void {
  const tag = `sending ${++tagCount}`;
  const activate = () => activateKeepAwakeAsync(tag).catch(() => {}); // old browsers can't
  let isOn = activate();
  // Browsers let the phone sleep again once the page was hidden, such as by the phone's camera.
  const listener = AppState.addEventListener('change', state => {
    if (state === 'active') isOn = activate();
  });
  return () => {
    listener.remove();
    void isOn.then(() => deactivateKeepAwake(tag)).catch(() => {});
  };
}
