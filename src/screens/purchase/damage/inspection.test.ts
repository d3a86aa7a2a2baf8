import type { InspectionPhoto } from '../../../api/photos';
import { request } from '../../../api/request';
import { sendPhotos } from './inspection';

const photo = (hang_muc: string, pr_key = 0) => ({ hang_muc, pr_key }) as InspectionPhoto;

test.each([
  ['a customer who pays later: only new papers are sent', true, false, [['009', 0]]],
  [
    'a customer who pays now: all are sent',
    true,
    true,
    [
      ['003', 1001],
      ['009', 7],
      ['009', 1001],
    ],
  ],
  [
    'staff: all are sent',
    false,
    false,
    [
      ['003', 1001],
      ['009', 7],
      ['009', 1001],
    ],
  ],
])('photos of a renewed car from %s', async (_, khach_hang, payNow, sent) => {
  const upload = jest.spyOn(request, 'Upload_gddk').mockResolvedValue({ Status: '00' } as never);
  const inspection = [photo('003'), photo('009', 7), photo('009')];
  await sendPhotos('1001', { inspection, TinhTrangTHBH: true }, { MaDonVi: '31', khach_hang }, payNow);
  const photos = upload.mock.lastCall![2] as readonly InspectionPhoto[];
  expect(photos.map(({ hang_muc, pr_key }) => [hang_muc, pr_key])).toEqual(sent);
});
