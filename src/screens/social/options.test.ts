import { shaped } from '../../api/read';
import { replies, type Replies } from '../../api/replies';
import { mayChooseOffice, paymentLines } from './options';

test('a payment request contains the amount that each person owes', () => {
  const amounts = { tong_tien_NTG_dong: 1_386_000, Muc_tien_dong_bhyt: 1_263_600 };
  expect(
    paymentLines([
      { pr_key: 9, ma_ctu: 'BHXH', ...amounts },
      { pr_key: 10, ma_ctu: 'BHYTHGD', ...amounts },
    ]),
  ).toEqual([
    { pr_key: 0, fr_key: 9, so_tien: 1_386_000 },
    { pr_key: 0, fr_key: 10, so_tien: 1_263_600 },
  ]);
});

test('collectors may choose the office only if the service lists exactly their own code or their unit’s', () => {
  const lists = { user: 'CB001,CB002', donvi: '05, 06' };
  const has = (ma_user: string, ma_donvi: string) => mayChooseOffice({ ma_user, ma_donvi }, lists);
  expect([has('CB002', '01'), has('CB00', '05'), has('CB00', '06'), has('', '')]).toEqual([true, true, false, false]);
  expect(mayChooseOffice({ ma_user: 'CB003', ma_donvi: '' }, { user: 'CB001', donvi: '' })).toBe(false);
  const sent = shaped(replies.Checkv3_BHXH, { DATA: { user: null, donvi: '05' } }) as Replies['Checkv3_BHXH'];
  expect(mayChooseOffice({ ma_user: 'CB003', ma_donvi: '05' }, sent.DATA)).toBe(true);
});
