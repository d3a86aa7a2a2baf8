import assert from 'node:assert/strict';
import { type App, journey } from './journey.ts';
import { openClaimList, pictureOfCode } from './vehicleClaiming.ts';

const cards = ({ page }: App) => page.getByRole('link', { name: /^Xem chi tiết/ }).filter({ visible: true });

journey('a claim can be started on a policy that is found by the QR code on its certificate', async app => {
  const { page } = app;
  await app.signIn('0900123456');
  await app.press('Quản lý hợp đồng');
  await app.press('Bảo hiểm xe cơ giới');
  await app.press(/^QR, /);
  const code = await pictureOfCode(app);
  await app.press('Đóng');
  await app.press('Quay lại');

  await app.press('Khai báo bồi thường');
  await app.press('Bảo hiểm xe cơ giới');
  await app.checkAccessibility();
  const isGuide = (address: string) => address.includes('huong_dan_kbbt_my_kta_kh.pdf');
  await Promise.all([
    page.context().waitForEvent('request', request => isGuide(request.url())),
    app.press('Hướng dẫn'),
  ]);
  await page.bringToFront(); // the guide has opened a new tab, and browsers slow down background tabs
  await app.press('Ngoài vật chất xe');
  await app.press(/^Tra cứu$/);
  await app.closeMessage(/nhập thông tin biển kiểm soát hoặc số đơn bảo hiểm hoặc/);
  await app.fill('Biển kiểm soát', '29H154321');
  await app.press(/^Tra cứu$/);
  await app.closeMessage('Quý khách vui lòng nhập thông tin ngày kết thúc bảo hiểm');
  await app.press(/^Quét mã QR/);
  await app.choose('Chọn ảnh', code);
  await app.seeValue(/MOTO/);
  assert.equal((await app.sent('TraCuu_Don')).length, 0);
  await app.pressAndFail(/^Tra cứu$/, ['TraCuu_Don'], true);
  await app.disturb({ operation: 'TraCuu_Don', refuse: 'Hệ thống đang bận' });
  await app.press(/^Tra cứu$/);
  await app.closeMessage('Hệ thống đang bận');
  await app.press(/^Tra cứu$/);
  await app.see('Danh sách đơn bảo hiểm');
  await app.checkAccessibility();
  await app.press(/^Bảo hiểm .*29H154321/);
  await app.see('Bước 1/3');
  await app.press('Quay lại');
  await app.see('Danh sách đơn bảo hiểm');
});

journey('a long list of claims renders more on scrolling, and keeps its rows if a claim fails to open', async app => {
  const { page } = app;
  await app.signIn('0900456789');
  await openClaimList(app);
  await cards(app).first().waitFor();
  assert.ok((await cards(app).count()) < 25);
  await app.checkAccessibility();
  await app.disturb({ operation: 'Get_ChiTiet_KBBT_XCG', refuse: 'Hồ sơ đang được cập nhật' });
  await cards(app).first().click();
  await app.closeMessage('Hồ sơ đang được cập nhật');
  await page.mouse.move(200, 500);
  while ((await cards(app).count()) < 25) {
    await page.mouse.wheel(0, 1500);
    await page.waitForTimeout(50);
  }
  assert.equal((await app.sent('QuanLyHoSo_KBBT_XCG')).length, 1);

  await app.press('Quay lại');
  await app.disturb({ operation: 'Get_List_History_BT', break: true });
  await app.press('Lịch sử bồi thường');
  await app.see('Vui lòng kiểm tra kết nối internet và thử lại sau');
  await app.press('Quay lại');
  await app.press('Lịch sử bồi thường');
  await app.see('Số HSBT');
  await app.see(/^[\d.]+ VNĐ$/);
  await app.checkAccessibility();
});
