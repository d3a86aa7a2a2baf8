import { readInsuredPerson } from './insuredPerson';

const an = { ho_ten: 'Nguyễn Văn An', ngay_sinh: '20/05/1990', cmt_hc: '001090000001' };

test.each([
  ['a combined order', { ...an, stbh: 100_000_000, phibh: '150000.00' }, { ...an, stbh: 100_000_000, phibh: 150_000 }],
  ['a trip abroad', { ho_ten: an.ho_ten, ngay_sinh: an.ngay_sinh, so_cmthc: an.cmt_hc }, an],
  [
    'a household order',
    { ten_khach: an.ho_ten, ngay_sinh: an.ngay_sinh, so_cmnd: an.cmt_hc, nhom_khach: 'Con', dien_giai: 'TTKCHK' },
    { ...an, nhom_khach: 'Con' },
  ],
])('reads the insured people of %s into the same fields', (_, stored, person) => {
  expect(readInsuredPerson(stored)).toMatchObject(person);
});
