import assert from 'node:assert/strict';
import { type App, journey } from './journey.ts';

async function pick(app: App, field: RegExp, name: string) {
  await app.press(field);
  await app.page.getByRole('option', { name }).first().click();
}

async function photograph({ page }: App, at: number) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Chụp ảnh hoặc chọn ảnh' }).nth(at).click();
  await page.getByRole('button', { name: 'Thư viện ảnh' }).click();
  await (await chooser).setFiles('assets/icon.png');
}

journey('staff insure a borrower, open the order again, and store it as it was', async app => {
  const { page } = app;
  await app.signIn('KHANG');
  await app.press(/vay vốn/);
  const buyer = { 'Họ và tên': 'lê minh anh', 'Địa chỉ': '5 Láng Hạ', 'Số điện thoại': '0912345678' };
  for (const [label, text] of Object.entries({ ...buyer, Email: 'anh@example.com' })) await app.fill(label, text);
  await app.press('Giống người mua bảo hiểm', 'checkbox');
  await app.fill('Ngày sinh', '15/03/1980');
  await pick(app, /^Giới tính/, 'Nữ');
  await app.fill(/^Số CMND/, '001180000123');
  await photograph(app, 1);
  await pick(app, /^Khách hàng thụ hưởng/, 'Khách lẻ');
  await app.fill('Địa chỉ thụ hưởng', '1 Láng Hạ');
  await app.fill('Số tháng', '12');
  await app.fill(/^Số tiền bảo hiểm tử vong/, '600000000');
  await app.see('2.100.000 VNĐ');
  await pick(app, /^Đại lý/, 'DL');
  await app.isAccessible();

  const save = async () => {
    await app.press('Tiếp tục');
    await app.see('Bước 2/3');
    await app.see('500.000.000 VNĐ');
    await app.press('Tiếp tục');
    await app.see('Bước 3/3');
    await app.press('Chấp thuận');
    await app.see('Lưu đơn thành công');
  };
  await save();
  await app.press('Trang chủ');
  await app.press('Giỏ hàng', 'tab');
  const row = { has: page.getByRole('checkbox'), hasText: 'Lê minh anh' };
  await page.locator('div', row).last().getByRole('link').click();
  await app.press('Sửa đơn');
  await app.see('Bước 1/3');
  await save();
  const [first, second] = await app.sent('TaoDon_SKNVV_HND');
  assert.ok(first!.giay_ycbh_size);
  assert.notEqual(second!.pr_key, '0');
  assert.deepEqual({ ...second, Sign: '' }, { ...first, pr_key: second!.pr_key, Sign: '' });
});
