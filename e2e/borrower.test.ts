import assert from 'node:assert/strict';
import { journey } from './journey.ts';
import { storeStaffOrder, addPhoto, fill, pick, reopen, seeStored } from './orders.ts';

journey('staff insure a borrower, and storing the reopened order again changes nothing', async app => {
  await app.signIn('KHANG');
  await app.press(/vay vốn/);
  const buyer = { 'Họ và tên': 'lê minh anh', 'Địa chỉ': '5 Láng Hạ', 'Số điện thoại': '0912345678' };
  await fill(app, { ...buyer, Email: 'anh@example.com' });
  await app.press('Giống người mua bảo hiểm', 'checkbox');
  await fill(app, { 'Ngày sinh': '15/03/1980', 'Số CMND/ CCCD/ Hộ chiếu': '001180000123' });
  await addPhoto(app, 1);
  await pick(app, { 'Giới tính': 'Nữ', 'Khách hàng thụ hưởng': 'Khách lẻ', 'Đại lý': 'DL0101' });
  await pick(app, { 'Mã khách hàng': 'Mây Trắng' });
  await fill(app, { 'Địa chỉ thụ hưởng': '1 Láng Hạ', 'Số tháng': '12' });
  await app.fill(/^Số tiền bảo hiểm tử vong/, '600000000');
  await app.see('2.100.000 VNĐ');
  await app.checkAccessibility();

  await storeStaffOrder(app);
  await seeStored(app);
  await reopen(app);
  await storeStaffOrder(app);
  await seeStored(app);
  const [first, second] = await app.sent('TaoDon_SKNVV_HND');
  assert.ok(first!.giay_ycbh_size);
  assert.notEqual(second!.pr_key, '0');
  assert.deepEqual({ ...second, Sign: '' }, { ...first, pr_key: second!.pr_key, Sign: '' });
});
