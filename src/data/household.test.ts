import { initDsNgThan, initThanhVienGiaDinh } from './household';

const declaration = { fr_key: 7, ho_ten: 'Lê Thị Cúc', ngay_sinh_val: '02/06/1980', dia_chi_lh_ct: '12 Lê Lợi' };

test('a household is sent with its head first', () => {
  const members = [{ pr_key: 3, ho_ten: 'Lê Văn Dũng', dia_chi_lh_gks: 'Hà Nội', ngay_sinh: '2010' }];
  const [head, member, ...others] = initDsNgThan(
    { ...declaration, ngay_sinh_chuho_val: '01/01/1950', select_loaigiayto_value: '02' },
    members,
  );
  expect(others).toEqual([]);
  expect(head).toMatchObject({ pr_key: 0, fr_key: 7, ngay_sinh: '01/01/1950', loai_giay_to: '02', dan_toc: '' });
  expect(member).toMatchObject({ pr_key: 3, fr_key: 0, Noi_cap_gks: 'Hà Nội', ngay_sinh: '2010' });
  expect(Object.keys(head!)).toHaveLength(25);
  expect(Object.keys(head!)).not.toContain('dia_chi_ct');
});

test('one person without a number stands alone, with the street', () => {
  const people = initDsNgThan(declaration, []);
  expect(people).toHaveLength(1);
  expect(people[0]).toMatchObject({ ngay_sinh: '02/06/1980', dia_chi_ct: '12 Lê Lợi' });
  expect(Object.keys(people[0]!).slice(19, 22)).toEqual(['dia_chi', 'dia_chi_ct', 'ma_tinh']);
  expect(initDsNgThan({ ...declaration, ma_so_bhxh: '0123456789' }, [])[0]).not.toHaveProperty('dia_chi_ct');
});

test('a member is Vietnamese until something else is known', () => {
  expect(initThanhVienGiaDinh({ ho_ten: '', quoc_tich: '', dan_toc: '03' })).toEqual({
    chi_co_nam_sinh: 'Ngày/Tháng/Năm',
    ho_ten: '',
    quoc_tich: 'VN',
    dan_toc: '03',
  });
});
