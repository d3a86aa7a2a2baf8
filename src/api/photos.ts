import type { Photo } from '../platform/photo';
import type { Position } from '../platform/position';
import { now } from '../utils/dates';

let lastFileNumber = 0;

/**
 * Records of new photos for the services, by purpose: `photoRecord.inspection(photo, position, '001')`. `file_size`
 * holds the picture itself, in base64; `pr_key: 0` marks a new photo.
 */
export const photoRecord = {
  /** `ma_hmuc` is the code of what the photo shows. */
  vehicleClaim: ({ base64, width, height }: Photo, position?: Position, ma_hmuc = '') => ({
    is_delete: false,
    pr_key: 0,
    fileName: `${Date.now()}-${++lastFileNumber}.jpg`,
    file_extension: '.jpg',
    file_size: base64,
    vi_do: position?.latitude ?? '',
    kinh_do: position?.longitude ?? '',
    ngay_chup: now(),
    loai_anh: 1,
    loai_bh: 0,
    path_temp_detail: '',
    ma_hmuc,
    width,
    height,
  }),
  /** The signature on a vehicle claim, sent as the last of its photos. */
  signature: (base64: string) => ({
    file_size: base64,
    file_extension: '.JPG',
    is_delete: false,
    pr_key: 0,
    path_temp_detail: '',
    kinh_do: '',
    vi_do: '',
    loai_anh: 2,
    loai_bh: 0,
    ngay_chup: now(),
    ma_hmuc: '',
  }),
  peopleClaim: ({ base64 }: Photo) => ({
    is_delete: false,
    pr_key: 0,
    file_extension: '.jpg',
    file_size: base64,
  }),
  /** A photo of a car or its documents before the insurance starts; `hang_muc` is the code of what it shows. */
  inspection: ({ base64 }: Photo, { latitude, longitude }: Position, hang_muc: string) => ({
    vi_do_chup: latitude,
    kinh_do_chup: longitude,
    file_size: base64,
    file_extension: '.jpg',
    is_delete: false,
    pr_key: 0,
    hang_muc,
  }),
  /** The face of an insured person. */
  portrait: ({ base64 }: Photo) => ({
    is_delete: false,
    file_extension: '.jpg',
    file_size: base64,
    vi_do_chup: 0,
    kinh_do_chup: 0,
  }),
};

export type InspectionPhoto = ReturnType<typeof photoRecord.inspection>;
