import { askUser } from './alerts';
import { checkForUpdate } from './updates';

/** The same look for a new version, started by a person, who hears it when there is none. */
export async function checkForUpdateByHand(onDownload: () => void = () => {}): Promise<void> {
  if (!(await checkForUpdate(onDownload))) return;
  // Vietnamese for everybody.
  const text = 'Ứng dụng đang là phiên bản mới nhất';
  await askUser({ title: 'THÔNG BÁO', text, buttons: ['Đóng'], dismissable: false });
}
