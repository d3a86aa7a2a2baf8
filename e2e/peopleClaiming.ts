import { dayFromToday } from '../backend/dates.ts';
import type { App } from './journey.ts';

/** Adds `count` photos of documents; `alreadyAdded` is the number of photos added before. */
export async function addDocuments(app: App, count = 2, alreadyAdded = 0) {
  if (!alreadyAdded) await app.press('Click để chọn ảnh');
  await app.choose(alreadyAdded ? 'Click để chọn ảnh' : 'Đồng ý', Array(count).fill('backend/files/giam-dinh-1.jpg'));
  await app.page.getByRole('button', { name: `Xem ảnh ${alreadyAdded + count}`, exact: true }).waitFor();
}

export async function fillIn(app: App) {
  await app.fill(/^Ngày tai nạn/, dayFromToday(-3));
  await app.fill(/^Nguyên nhân/, 'Viêm họng cấp');
  await fillTreatment(app);
  await app.press('Chi phí y tế', 'checkbox');
  await fillPayment(app);
}
export async function fillTreatment(app: App) {
  await app.press(/^Nơi điều trị/);
  await app.page.getByRole('option', { name: 'Bệnh viện Bình An' }).click();
  await app.press('Điều trị ngoại trú', 'radio');
}
export async function fillPayment(app: App) {
  await app.fill(/^Số tiền yêu cầu/, '1250000');
  await app.press('Tiền mặt', 'radio');
  await app.fill(/^Người thụ hưởng/, 'Lê Thị Hoa');
}

export async function openClaimableContracts(app: App, account = '0900123456') {
  await app.signIn(account);
  await app.press('Khai báo bồi thường');
  await app.press('Bảo hiểm Con người');
  await app.press('Khai báo bồi thường');
}
export async function claimOnCard(app: App, account?: string) {
  await openClaimableContracts(app, account);
  await chooseCard(app);
}
export async function chooseCard(app: App) {
  await app.press('Bảo hiểm chăm sóc sức khỏe, Nguyễn Văn An, 010012345');
  await app.see(/giải quyết bồi thường online/);
  await app.press('Đồng ý');
  await app.see('Bước 1/3');
}
