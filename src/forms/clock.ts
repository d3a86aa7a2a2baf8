import { AppState } from 'react-native';
import { ok } from '../api/request';
import { userStore } from '../stores/userStore';
import { readDay } from '../utils/dates';

const PATTERN = 'DD/MM/YYYY HH:mm:ss';

/** How often the app went to the background. */
let absences = 0;
AppState.addEventListener('change', state => {
  if (state === 'background') absences++;
});

/** The time by the insurer's clock. */
export async function insurersTime(): Promise<string> {
  const reply = await userStore.loadTime();
  if (!ok(reply)) throw new Error('The time is not known');
  return reply?.Data ?? '';
}

/**
 * Requests the insurer's time once and counts on from there, so that no photo of a series waits for a bad connection.
 * Returns a function that resolves to the time. It requests the time again after the app was in the background, where
 * `performance.now` may pause.
 */
export async function startClock(): Promise<() => Promise<string>> {
  const requestTime = async () => ({ absences, text: await insurersTime(), at: performance.now() });
  let lastTime = await requestTime();
  return async () => {
    if (lastTime.absences !== absences) lastTime = await requestTime();
    const moment = readDay(lastTime.text, PATTERN);
    return moment ? moment.add(performance.now() - lastTime.at, 'ms').format(PATTERN) : insurersTime();
  };
}
