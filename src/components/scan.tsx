import type { TextKey } from '../i18n/language';
import { modalController } from '../platform/modalController';

/**
 * Opens the camera until `find` makes something of a QR code that it sees; each is tried once. `nothing` is said of a
 * picture without such a code. Gives nothing when people leave.
 */
export async function scan<Found = string>(
  find: (code: string) => Found | undefined | Promise<Found | undefined>,
  nothing: TextKey,
): Promise<Found | undefined> {
  const [{ Scanner }, { prepareCodeReader }] = await Promise.all([
    import('./Scanner'),
    import('../platform/codeReader'),
  ]);
  await prepareCodeReader();
  return modalController.open<Found | undefined>(close => <Scanner find={find} nothing={nothing} onClose={close} />);
}
