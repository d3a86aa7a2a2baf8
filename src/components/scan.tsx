import { modalController } from '../platform/modalController';

/**
 * Opens the camera until `find` makes something of a QR code that it sees; each is tried once. Gives nothing when
 * people leave.
 */
export async function scan<Found = string>(
  find: (code: string) => Found | undefined | Promise<Found | undefined>,
): Promise<Found | undefined> {
  const [{ Scanner }, { prepareCodeReader }] = await Promise.all([
    import('./Scanner'),
    import('../platform/codeReader'),
  ]);
  await prepareCodeReader();
  return modalController.open<Found | undefined>(close => <Scanner find={find} onClose={close} />);
}
