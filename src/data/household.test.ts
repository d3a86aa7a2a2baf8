import { initDsNgThan, initThanhVienGiaDinh } from './household';

const participant = { fr_key: 7, ho_ten: 'Lê Thị Cúc', dia_chi_ct: '12 Lê Lợi' };
const head = { ho_ten: 'Lê Văn An', ngay_sinh: '01/01/1950', dia_chi_ct: 'not sent' };

test('a household is sent with its head first, each with the same fields', () => {
  const people = initDsNgThan({ participant, head, members: [{ pr_key: 3, ho_ten: 'Lê Văn Dũng' }] });
  expect(people.map(({ pr_key, ho_ten }) => [pr_key, ho_ten])).toEqual([
    [0, 'Lê Văn An'],
    [3, 'Lê Văn Dũng'],
  ]);
  for (const person of people) expect(Object.keys(person)).toHaveLength(25);
  expect(people[0]).not.toHaveProperty('dia_chi_ct');
});

test.each([
  ['', ['Lê Thị Cúc'], '12 Lê Lợi'],
  ['0123456789', ['Lê Văn An'], undefined],
])('without members, a participant with the number "%s" is sent as %j', (ma_so_bhxh, names, street) => {
  const people = initDsNgThan({ participant: { ...participant, ma_so_bhxh }, head, members: [] });
  expect(people.map(({ ho_ten }) => ho_ten)).toEqual(names);
  expect(people[0]!.dia_chi_ct).toBe(street);
});

test('a member is Vietnamese until something else is known', () => {
  expect(initThanhVienGiaDinh({ ho_ten: '', quoc_tich: '', dan_toc: '03' })).toEqual({
    chi_co_nam_sinh: 'Ngày/Tháng/Năm',
    ho_ten: '',
    quoc_tich: 'VN',
    dan_toc: '03',
  });
});
