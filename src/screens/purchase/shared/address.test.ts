import { fromAddress, fullAddress, streetOf } from './address';

const place = {
  ten_xa: '00010 - Phường A - A Ward',
  ten_huyen: '001 - Quận B - B District',
  ten_tinh: '01 - Thành phố C - C City',
};

test.each(['12 ngõ 5', 'Số 5, ngõ 12, phố Hoa', '', 'Lô 3 - Khu A, tầng 2'])(
  'the street "%s" is restored unchanged from a stored address',
  street => {
    const stored = fullAddress(street, place);
    expect(stored).toBe(`${street}, Phường A, Quận B, Thành phố C`);
    expect(streetOf(stored)).toBe(street);
    // the names are known even before the lists have loaded
    const reopened = fromAddress(stored, '01001000037');
    expect(reopened).toMatchObject({ ma_huyen: '010010', ten_xa: 'Phường A' });
    expect(fullAddress(reopened.street!, reopened)).toBe(stored);
  },
);

test('an address omits codes and English names, but keeps all of "Bà Rịa - Vũng Tàu"', () => {
  const address = { ten_xa: 'Phường 1', ten_huyen: 'Q03 - Quận B - B District', ten_tinh: 'Bà Rịa - Vũng Tàu' };
  expect(fullAddress('1 Hoa', address)).toBe('1 Hoa, Phường 1, Quận B, Bà Rịa - Vũng Tàu');
  expect(fullAddress('1 Hoa', { ten_tinh: 'VI01 - Hà Nội - Hanoi' })).toMatch(/, Hà Nội$/);
});

test.each(['Số 5', 'Số 5, Quận B', 'Phường A, Quận B, Thành phố C'])('incomplete address "%s" is not split', stored => {
  const reopened = fromAddress(stored, '');
  expect(fullAddress(reopened.street!, reopened)).toBe(stored);
});
