import assert from 'node:assert/strict';
import { type App, journey } from './journey.ts';

async function pick(app: App, field: RegExp | string, name: string | RegExp) {
  await app.press(field);
  await app.page.getByRole('option', { name }).click();
}

/** Names so many people, who are all of age. */
async function name(app: App, count: number) {
  await app.fill('-Nhập số người-', String(count));
  await app.press('Thông tin người được bảo hiểm');
  for (let i = 0; i < count; i++) {
    const card = app.page.getByRole('group', { name: `${i + 1}. ` });
    await card.getByLabel('Họ và tên').fill(`Lê Minh ${'ABCDEFGHI'[i]}`);
    await card.getByRole('button', { name: /^Giới tính/ }).click();
    await app.page.getByRole('option', { name: 'Nữ' }).click();
    await card.getByLabel('Ngày sinh').fill('12/05/1988');
  }
  await app.press('Đã hoàn thành');
}

journey('a customer buys', async app => {
  await app.signIn('0900123456');
  await app.press('Tai nạn cá nhân');
  await app.see('Bước 1/3');
  await app.picture('acc-1');
  await pick(app, /^Số tiền bảo hiểm/, '50 triệu');
  await name(app, 1);
  await app.see('75.000 VNĐ');
  await app.picture('acc-2');
  await app.press('Tiếp tục');
  await app.see('Bước 2/3');
  await app.picture('acc-3');
  await app.press(/^Tôi/, 'checkbox');
  await app.press('Chấp thuận');
  await app.see('Bước 3/3');
  await app.picture('acc-4');
  await app.press('Thanh toán ngay');
  await app.page.frameLocator('iframe').getByRole('button', { name: 'Thanh toán' }).click();
  await app.see('Giao dịch mua bảo hiểm thành công');
  const [order, ...others] = await app.sent('TaoDon_TNCN');
  assert.equal(others.length, 0);
  assert.equal(order!.so_nguoi_tg, 1);
});
