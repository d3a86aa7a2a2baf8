import { say, useAction } from '../../components/feedback';
import type { Target } from '../../data/routes';
import { modalController } from '../../platform/modalController';
import { openTarget } from '../../platform/navigation';
import { useSeen } from '../../platform/seen';

/**
 * Gives what opens the sheet of a contract once `fetch` has it, one at a time. A refusal is told instead; who has gone
 * elsewhere meanwhile is left alone.
 */
export function useOpening<Row>(fetch: (row: Row) => Promise<Target | string | undefined>) {
  const isSeen = useSeen();
  const { run: load } = useAction(fetch, { loading: 'loadingInfoForData' });
  const { run } = useAction(async (row: Row) => {
    const found = await load(row);
    if (!found || !isSeen() || modalController.overlays.get().length) return;
    if (typeof found === 'string') await say(found);
    else openTarget(found);
  });
  return run;
}
