import assert from 'node:assert/strict';
import { type App, journey } from './journey.ts';

const owner = {
  'Họ tên chủ nhà': 'Lê Minh Anh',
  'Số điện thoại': '0912345678',
  Email: 'anh@example.com',
};
const address = 'Số 5, ngõ 12 phố Hoa';

async function pick(app: App, field: RegExp, name: string) {
  await app.press(field);
  await app.page.getByRole('option', { name }).click();
}

async function fillIn(app: App) {
  await app.press('Nhà tư nhân');
  await app.see('Bước 1/3');
  for (const [label, text] of Object.entries(owner)) await app.fill(label, text);
  await app.page.getByLabel('Địa chỉ', { exact: true }).first().fill('1 Bạch Đằng');
  await app.press('Giống người mua bảo hiểm', 'checkbox');
  await pick(app, /^Tỉnh thành phố/, 'Hà Nội');
  await pick(app, /^Quận\/huyện/, 'Hai Bà Trưng');
  await pick(app, /^Xã\/phường/, 'Hòa Bình');
  await app.fill('Địa chỉ nhà/căn hộ chung cư', address);
  await pick(app, /^Năm xây dựng/, 'Sau năm 2020');
  await pick(app, /^Mục đích sử dụng/, 'Để ở');
  await app.fill('Giá trị tài sản', '2500000000');
  await app.press('Số tiền bảo hiểm khung nhà', 'checkbox');
  await app.fill('Nhập số tiền bảo hiểm', '2000000000');
  await app.fill('Nhập tỷ lệ phí (chưa VAT)', '0,1');
}

journey('a customer insures a house and pays', async app => {
  await app.signIn('0900123456');
  await fillIn(app);
  await app.see('2.200.000 VNĐ');
  await app.press('Tiếp tục');
  await app.see('Bước 2/3');
  await app.press(/^Tôi cam đoan/, 'checkbox');
  await app.press('Chấp thuận');
  await app.see('Bước 3/3');
  await app.press('Thanh toán ngay');
  await app.page.frameLocator('iframe').getByRole('button', { name: 'Thanh toán' }).click();
  await app.see('Giao dịch mua bảo hiểm thành công');
  const [order, ...others] = await app.sent('TaoDon_TaiSan');
  assert.equal(others.length, 0);
  assert.equal(order!.dia_chi, `${address}, Phường Hòa Bình, Hai Bà Trưng, Hà Nội`);
});
