import { benefitLevel, isUnlimited } from './benefits';
import { cartState, contractState, itemTitle, paymentState, unitName } from './labels';

test('codes of another kind stand for nothing', () => {
  expect([paymentState('1'), paymentState(1)]).toEqual(['Chờ thanh toán', '']);
  expect(itemTitle('020113')).toBeUndefined();
});

test.each([
  ['Chờ', 'waitting'],
  ['DUYỆT', 'approve'],
  ['Hủy', 'cancle'],
  ['Huỷ', 'cancle'],
  ['Chờ duyệt', undefined],
])('the cart state "%s"', (state, key) => {
  expect(cartState(state)).toBe(key);
});

test('names of units and states of contracts', () => {
  expect(unitName('Công ty Bảo hiểm Hà Nội')).toBe('HÀ NỘI');
  expect(unitName('Văn phòng miền Bắc')).toBe('Văn phòng miền Bắc');
  expect(contractState({ trangthai_lumo: '02' })).toBe('Đã duyệt');
  expect(contractState({ ten_sdbs: 'Chờ sửa', trangthai_lumo: '01' })).toBe('Chờ sửa');
});

test.each([
  ['010000', 'CNG1', 1],
  ['040046', 'CNG1', 2],
  ['040046', 'CNG2', 3],
  ['050005', 'CNG6', 3],
  ['040048', 'CNG6', 3],
  ['999999', 'CNG1', 2],
])('the benefit %s of a %s contract has level %s', (ma_dieutri_new, ma_ctu, level) => {
  expect(benefitLevel({ ma_dieutri: '', ma_dieutri_new }, { ma_ctu, ma_sp: '' })).toBe(level);
});

test('a limit of a thousand days is none', () => {
  expect([isUnlimited('0107', 1000), isUnlimited('0107', 999), isUnlimited('0101', 5000)]).toEqual([
    true,
    false,
    false,
  ]);
});
