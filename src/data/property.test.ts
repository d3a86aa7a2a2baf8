import { WHOLE_HOME_PROGRAMME, programmeItems, HOUSEHOLD_SAFETY_PROGRAMMES } from './programmes';
import { fireItems, fireRate, fromOrderItems, hasLowRate, houseItems, houseSum, orderItems } from './property';

const [frame, contents, liability] = houseItems('') as [
  ReturnType<typeof houseItems>[number],
  ReturnType<typeof houseItems>[number],
  ReturnType<typeof houseItems>[number],
];
const on = { isChecked: true };

test('only insured items that are ticked and have a sum are sent in an order, and restored from it', () => {
  const typed = [
    { ...frame, ...on, so_tien: '1.500.000', ty_le: '0,095' },
    { ...contents, ...on, so_tien: '300000000', ty_le: '0.1' },
    { ...liability, so_tien: '2.000.000' },
  ];
  const sent = orderItems(typed);
  expect(sent).toEqual([
    { select_Danhsach_hangmuc: '020121', sotien_bh: 1500000, tylephi_bh: '0.095' },
    { select_Danhsach_hangmuc: '020122', sotien_bh: 300000000, tylephi_bh: '0.1' },
  ]);
  expect(houseSum([...sent, { ...sent[0]!, select_Danhsach_hangmuc: '020129' }])).toBe(301500000);
  expect(orderItems(fromOrderItems(houseItems(''), sent))).toEqual(sent);
  expect(
    orderItems([
      { ...frame, ...on, so_tien: '0' },
      { ...contents, ...on },
    ]),
  ).toEqual([]);
});

test('an insured item that has no sum in a stored order keeps its default rate', () => {
  const [first, second] = fromOrderItems(houseItems('906'), [
    { select_Danhsach_hangmuc: '020121', sotien_bh: '1500000.00', tylephi_bh: 0.2 },
    { select_Danhsach_hangmuc: '020122', sotien_bh: 0, tylephi_bh: '' },
  ]);
  expect(first).toMatchObject({ isChecked: true, so_tien: '1.500.000', ty_le: '0.2' });
  expect(second).toMatchObject({ isChecked: false, so_tien: '', ty_le: '0.095' });
  expect(fromOrderItems(fireItems(), [])).toEqual(fireItems());
});

const isLow = (tylephi_bh: string) => hasLowRate({ select_Danhsach_hangmuc: '', sotien_bh: 1, tylephi_bh });
test.each(['0.0949', '', '0.1.5'])('a premium rate of "%s" counts as too low', rate => {
  expect(isLow(rate)).toBe(true);
});
test.each(['0.095', '1'])('a premium rate of "%s" is high enough', rate => {
  expect(isLow(rate)).toBe(false);
});

test('insured items contain the code of their programme, if it has one', () => {
  expect(programmeItems(HOUSEHOLD_SAFETY_PROGRAMMES[1])).toEqual([
    { select_Danhsach_hangmuc: '020112', sotien_bh: 100_000_000, tylephi_bh: 0, ma_chuongtrinh: 'C2' },
    { select_Danhsach_hangmuc: '020111', sotien_bh: 50_000_000, tylephi_bh: 0, ma_chuongtrinh: 'C2' },
  ]);
  expect(programmeItems(WHOLE_HOME_PROGRAMME)[0]).toMatchObject({ sotien_bh: 50_000_000, ma_chuongtrinh: '' });
  expect(programmeItems(undefined)).toEqual([]);
});

test('an unknown kind of business has the highest rate for fire insurance', () => {
  expect(['410401', '410409', '', '999999'].map(fireRate)).toEqual([0.3, 0.2, 0.4, 0.4]);
});
