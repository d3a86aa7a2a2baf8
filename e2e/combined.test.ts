import assert from 'node:assert/strict';
import { type App, journey } from './journey.ts';
import { addPhoto, fill, insuredPerson, openDetails, seeStored } from './orders.ts';

async function fillPerson(app: App, at: number) {
  const card = insuredPerson(app, at);
  await card.getByLabel('Họ và tên').fill(`Người thứ ${at + 1}`);
  await card.getByLabel('Số CMND/CCCD/HC').fill(`00118800012${at}`);
  await card.getByLabel('Ngày sinh').fill('12/05/1988');
  await card.getByRole('button', { name: /^Số tiền bảo hiểm/ }).click();
  await app.page.getByRole('option', { name: at ? '5.000.000' : '10.000.000' }).click();
}

journey('staff insure a group, and later rename one of its people in the stored order', async app => {
  const { page } = app;
  await app.signIn('KHANG');
  await app.press(/Con người kết hợp/);
  const buyer = { 'Họ và tên': 'lê minh anh', 'Địa chỉ': '5 Láng Hạ', 'Số điện thoại': '0912345678' };
  await fill(app, { ...buyer, Email: 'anh@example.com' });
  await app.fill('Số người tham gia', '5');
  await app.see('Số lượng người được bảo hiểm tối thiểu 6 người');
  await app.press('Tiếp tục');
  await app.closeMessage(/đầy đủ thông tin người tham gia/);
  // the number of people has the focus now: it must be valid before names can be entered
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.type('6');
  await app.press('Nhập người được bảo hiểm');
  for (let at = 0; at < 6; at++) await fillPerson(app, at);
  await app.checkAccessibility();
  await app.press('Hoàn tất');
  await app.see('171.250 VNĐ');
  await addPhoto(app, 1);
  await app.press('Tái tục liên tục', 'radio');
  await app.fill('Tỷ lệ bồi thường', '12,5');
  await app.press(/^Đại lý/);
  await page.getByRole('option', { name: 'DL' }).first().click();
  await app.checkAccessibility();
  const confirm = async () => {
    await app.press('Tiếp tục');
    await app.see('Bước 2/3');
    await app.see('12.5 %');
    await app.press('Tiếp tục');
    await app.see('Bước 3/3');
  };
  await confirm();
  await app.press('Mẫu biên bản tai nạn', 'checkbox');
  await app.press('Chấp thuận');
  await seeStored(app);

  await app.press('Trang chủ');
  await app.press('Giỏ hàng', 'tab');
  await openDetails(app, 'Lê minh anh');
  await app.page.route('**/DownloadFile', call => call.abort());
  await app.press('Sửa đơn');
  await app.see('6/6');
  await app.press('Nhập người được bảo hiểm');
  await insuredPerson(app, 0).getByLabel('Họ và tên').fill('Trần Văn Nam');
  await app.disturb({ operation: 'Get_Phi_KHCN', break: true }); // fails once: the app requests the premium again
  const requested = page.waitForRequest(/Get_Phi_KHCN$/);
  await app.press('Hoàn tất');
  await requested;
  await app.press('Tiếp tục');
  await app.see('Lỗi'); // the stored photo failed to load: saving now would delete it
  await app.page.unroute('**/DownloadFile');
  await app.press('OK');
  await confirm();
  await app.press('Chấp thuận');
  await seeStored(app);
  const [first, second] = await app.sent('TaoDon_KHCN');
  assert.ok(first!.FileSize);
  assert.equal(first!.tl_bbtn, false);
  // the service returns the people in a different sequence
  const [group, again] = [first!, second!].map(({ NguoiDinhKem }) => NguoiDinhKem as { cmt_hc: string }[]);
  const renamed = { ...group!.find(({ cmt_hc }) => cmt_hc === again![0]!.cmt_hc), ho_ten: 'Trần Văn Nam' };
  const others = group!.filter(({ cmt_hc }) => cmt_hc !== again![0]!.cmt_hc);
  const changed = { pr_key: second!.pr_key, NguoiDinhKem: new Set([renamed, ...others]), Sign: '' };
  assert.notEqual(second!.pr_key, 0);
  assert.deepEqual({ ...second, NguoiDinhKem: new Set(again), Sign: '' }, { ...first, ...changed });
});
