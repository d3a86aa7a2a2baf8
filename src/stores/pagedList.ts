import type { List } from '../api/replies';
import { asText, type Sent } from '../api/read';
import { ok } from '../api/request';
import { modalController } from '../platform/modalController';
import { newest } from '../utils/newest';
import { type Observable, observable } from '../utils/observable';
import { onSignOut } from './clearForms';

/** A list that comes whole and is shown a piece at a time. */
export interface PagedList<Row, Args extends unknown[] = []> {
  rows: Observable<Row[]>;
  /** How many of the rows are on the screen. */
  shown: Observable<number>;
  /** True when the service wasn't reached, its words when it refused; nothing until there is an answer. */
  failed: Observable<boolean | string | undefined>;
  /** Begins anew, under the waiting cover. */
  start: (...args: Args) => Promise<void>;
  /** Asks the same again; what is shown stays until the answer comes. */
  reload: () => Promise<void>;
  more: () => void;
  clear: () => void;
}

interface Source<Row, Args extends unknown[]> {
  load: (...args: Args) => Promise<List | undefined>;
  row: (sent: Sent) => Row;
  /** Rows that are added at the end of the list. */
  size?: number;
  /** What is shown stays until an answer takes its place, also when it is asked for something else. */
  keeps?: boolean;
}

/**
 * Only the answer to the newest question counts; a failure is no reason to throw, it leaves the list empty or, if it
 * `keeps`, as it was.
 */
export function createPagedList<Row, Args extends unknown[] = []>({
  load,
  row,
  size = 15,
  keeps,
}: Source<Row, Args>): PagedList<Row, Args> {
  const rows = observable<Row[]>([]);
  const shown = observable(size);
  const failed = observable<boolean | string | undefined>(undefined);
  const questions = newest();
  /** Ends when the answer to the newest question is there. */
  let answered = Promise.resolve();
  let uncover = () => {};
  let args = [] as unknown[] as Args; // a list that needs some is started before it is reloaded

  function clear() {
    questions.cancel();
    answered = Promise.resolve();
    rows.set([]);
    shown.set(size);
    failed.set(undefined);
    uncover();
  }
  const withoutAnswer = () => (keeps ? rows.get() : []);
  /** The rows, or how it failed. Without a reply the person was told so. */
  async function ask(): Promise<Row[] | string | true> {
    const reply = await load(...args);
    if (!reply) return withoutAnswer();
    if (!ok(reply)) return asText(reply.Message) || asText(reply.message) || true;
    // one broken row doesn't hide the others
    return (reply.ListData ?? []).filter(sent => typeof sent === 'object' && sent).map(row);
  }
  async function find(): Promise<void> {
    const isNewest = questions.begin();
    const answer = await ask().catch(() => true as const);
    if (!isNewest()) return answered;
    rows.set(Array.isArray(answer) ? answer : withoutAnswer());
    failed.set(!Array.isArray(answer) && answer);
    uncover();
  }
  const reload = () => (answered = find());
  onSignOut(clear);

  return {
    rows,
    shown,
    failed,
    start(...given) {
      if (keeps) uncover();
      else clear();
      args = given;
      uncover = modalController.openLoading('loadingInfoForData');
      return reload();
    },
    reload,
    more: () => {
      if (shown.get() < rows.get().length) shown.set(shown.get() + size);
    },
    clear,
  };
}
