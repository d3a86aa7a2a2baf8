import { reader } from '../api/read';
import { request } from '../api/request';
import { createPagedList } from './pagedList';
import { userStore } from './userStore';

const readDossier = reader({
  pr_key: 0,
  ten_sp: '',
  /** The same in English. */
  ten_sp_ta: '',
  ten_lai_xe: '',
  bien_ksoat: '',
  so_seri: '',
  ngay_kbtt: '',
  loai_kbtt: 0,
  tinh_trang: 0,
  loai_chupanh: 0,
});
export type VehicleDossier = ReturnType<typeof readDossier>;

/** Vehicle claims that were declared; staff see those that they handle. */
export const vehicleDossiers = createPagedList({
  load: () => {
    const { ma_user, loai_user } = userStore.userInfo.get();
    return loai_user === '1'
      ? request.QuanLyHoSoKBBT_XCG('', '', ma_user)
      : request.QuanLyHoSoKBBT_XCG(ma_user, '', '');
  },
  row: readDossier,
  size: 10,
});
