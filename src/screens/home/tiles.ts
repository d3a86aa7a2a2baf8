import { say } from '../../components/feedback';
import { PRODUCT_TILES, type Tile, withFutureTiles } from '../../data/menus';
import { Screens, type Target } from '../../data/routes';
import { isTextOf, langStore } from '../../i18n/language';
import { lookUp } from '../../i18n/tables';
import { openTarget } from '../../platform/navigation';
import { api } from '../../stores/api';
import { type OfferedProduct, type UserInfo, userStore } from '../../stores/userStore';

/** A user's sections of the home page. An agent code of '' hides `insurance` from collectors; `undefined` doesn't. */
export function sectionsOf({ loai_kenh, ma_daily }: Pick<UserInfo, 'loai_kenh' | 'ma_daily'>) {
  const social = loai_kenh === 'BHXH' || loai_kenh === 'BHXHDL';
  return { social, insurance: loai_kenh === '' || (social && ma_daily !== '') };
}

export const customerTiles = withFutureTiles(PRODUCT_TILES.filter(({ customers }) => customers)).slice(0, 8);

/** The tiles whose Vietnamese or English titles are in a staff menu; an empty menu means all. */
export const staffTiles = (menu: OfferedProduct[]): readonly Tile[] =>
  menu.length === 0
    ? PRODUCT_TILES
    : withFutureTiles(
        PRODUCT_TILES.filter(({ title }) => menu.some(({ ten_hienthi }) => isTextOf(title, ten_hienthi))),
      ).slice(0, 12);

/** Opens a page or a sheet, or says that it isn't available yet. */
export async function open(target: Target | undefined): Promise<void> {
  if (!target || !openTarget(target)) await say(langStore.translate('notify_update'));
}

export async function openTile({ product, title, opens, needsDepartment, notSold }: Tile): Promise<void> {
  // This message is Vietnamese in both languages.
  if (notSold) return say(lookUp('notify_update', 'vi'));
  const { ma_phong, menuByUser } = userStore.userInfo.get();
  if (needsDepartment && api.isManager.get() && !ma_phong)
    return say('Tài khoản quý khách chưa có mã phòng yêu cầu cập nhật mã phòng trước khi tạo đơn!');
  const entry = product === 'carLiability' && menuByUser?.find(({ ten_hienthi }) => isTextOf(title, ten_hienthi));
  const isLiabilityOnly = entry && entry.url === 'tndsInsurrance';
  return open(isLiabilityOnly ? { route: Screens.INSURRANCE_CAR } : opens);
}
