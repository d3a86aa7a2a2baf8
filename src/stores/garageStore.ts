import { reader } from '../api/read';
import { request } from '../api/request';
import { createPagedList } from './pagedList';

const readGarage = reader({
  // the services call a garage as they call a hospital
  ten_benh_vien: '',
  dia_chi_bv: '',
  dien_thoai_bv: '',
  /** When it is open. */
  gio_cung_cap: '',
  /** From where it was asked, in kilometres; 0 when it isn't known. */
  khoang_cach: 0,
  bv_latitude: '',
  bv_longitude: '',
});
export type Garage = ReturnType<typeof readGarage>;

/** The insurer's garages around a place. */
export const garages = createPagedList({
  load: (latitude: number, longitude: number) => request.Get_DanhSach_Gara_XCG('GARA', latitude, longitude),
  row: readGarage,
  size: 10,
});
