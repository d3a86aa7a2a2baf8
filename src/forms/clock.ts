import { AppState } from 'react-native';
import { ok } from '../api/request';
import { userStore } from '../stores/userStore';
import { readDay } from '../utils/dates';

const PATTERN = 'DD/MM/YYYY HH:mm:ss';

/** How often people were in another app. */
let absences = 0;
AppState.addEventListener('change', state => {
  if (state === 'background') absences++;
});

/** What the insurer's clock says now. */
export async function insurersTime(): Promise<string> {
  const reply = await userStore.loadTime();
  if (!ok(reply)) throw new Error('The time is not known');
  return reply?.Data ?? '';
}

/**
 * Asks for the insurer's time once and counts on from there, so that no photo of a series waits for a bad line. Returns
 * a function that gives the time. The count may stand still while people are in another app: then the time is asked for
 * anew.
 */
export async function startClock(): Promise<() => Promise<string>> {
  const hear = async () => ({ absences, text: await insurersTime(), at: performance.now() });
  let heard = await hear();
  return async () => {
    if (heard.absences !== absences) heard = await hear();
    const moment = readDay(heard.text, PATTERN);
    return moment ? moment.add(performance.now() - heard.at, 'ms').format(PATTERN) : insurersTime();
  };
}
