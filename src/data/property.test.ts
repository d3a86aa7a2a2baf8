import { fireRate, hasLowRate, houseItems, houseSum, orderItems, programmeItems } from './property';

test('an order carries the ticked items that have a sum', () => {
  const [frame, contents, liability] = houseItems('906');
  const items = orderItems([
    { ...frame!, isChecked: true, so_tien: '1.500.000' },
    { ...contents!, isChecked: true, so_tien: '0' },
    { ...liability!, so_tien: '2.000.000' },
  ]);
  expect(items).toEqual([{ select_Danhsach_hangmuc: '020121', sotien_bh: 1500000, tylephi_bh: '0.095' }]);
  expect(hasLowRate(items)).toBe(false);
  expect(hasLowRate([{ ...items[0]!, tylephi_bh: '' }])).toBe(true);
  expect(houseSum([...items, { ...items[0]!, select_Danhsach_hangmuc: '020129' }])).toBe(1500000);
});

test('a programme without sums has no items', () => {
  expect(programmeItems('home', [0, 0], 'C1')).toEqual([]);
  expect(programmeItems('electricity', [50_000_000, 0], '0102')[1]).toEqual({
    select_Danhsach_hangmuc: '0002',
    sotien_bh: 0,
    tylephi_bh: 0,
    ma_chuongtrinh: '0102',
  });
});

test('the rate of an unlisted business is the highest', () => {
  expect(['410401', '410409', '', '999999'].map(fireRate)).toEqual([0.3, 0.2, 0.4, 0.4]);
});
