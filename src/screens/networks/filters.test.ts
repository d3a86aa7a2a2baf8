import { request } from '../../api/request';
import { affordableHospitals } from '../../stores/partnerStore';
import { nameInAddresses, placesIn, placesBy } from './filters';

const place = (ten_benh_vien: string, khoang_cach: string, dia_chi_bv = '') => ({
  ten_benh_vien,
  khoang_cach,
  dia_chi_bv,
});
const places = [
  place('Minh Anh', '10.5', '5 Láng, Hà Nội'),
  place('bình An', '0', '1 Lê Lợi, HCM'),
  place('An Tâm', '2.40'),
];

test('places are sorted by name or distance, and filtered by province', () => {
  expect(placesBy('name', places).map(one => one.ten_benh_vien)).toEqual(['An Tâm', 'bình An', 'Minh Anh']);
  expect(placesBy('near', places).map(one => one.ten_benh_vien)).toEqual(['An Tâm', 'Minh Anh']);
  expect(placesIn('hà nội', places)).toEqual([places[0]]);
  expect(places[0]!.ten_benh_vien).toBe('Minh Anh');
});

test('distances keep the decimals that the service sends', async () => {
  const ListData = [{ khoang_cach: '2.40' }, { khoang_cach: 3.457 }, {}];
  jest.spyOn(request, 'Get_DanhSach_QLBV').mockResolvedValue({ Status: '00', ListData });
  await affordableHospitals.loadAll(21.03, 105.85);
  expect(affordableHospitals.rows.get().map(({ khoang_cach }) => khoang_cach)).toEqual(['2.40', '3.457', '']);
});

test.each([
  ['Hà Nội', 'Hà Nội', { category_name: 'Hà Nội', Value: 'VI01' }],
  ['TP. Hồ Chí Minh', 'HCM', { category_name: 'TP. Hồ Chí Minh', Value: 'VI02' }],
  ['Tỉnh Nghệ An', 'Nghệ An', { Text: 'Tỉnh Nghệ An', Value: '40' }],
  ['Đà Nẵng (TP)', 'Đà Nẵng', { Text: 'Đà Nẵng (TP)', Value: '48' }],
  ['Huế', 'Huế', { Text: 'Huế', Value: '46' }],
])('addresses in the province "%s" contain "%s"', (_, words, province) => {
  expect(nameInAddresses(province)).toBe(words);
});
