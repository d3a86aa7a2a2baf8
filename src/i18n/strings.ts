import { company } from './company';

/** Texts that are the same in both languages. They are read by name, not through the language store. */
export const Strings = {
  hotline_: 'Hotline:',
  KTAIntroTab5: 'Fax:',
  KTAIntroTab6: 'Email:',
  KTAIntroTab6_1: company.COMPANY_EMAIL,
  KTAIntroTab7: 'Website:',
  KTAIntroTab7_1: company.PRODUCT_WEBSITE,
  content_luu_hs:
    'Hồ sơ BHXH/BHYT của Khách hàng đã được ghi nhận tại hệ thống Bảo hiểm KTA. Khách hàng/Nhân viên thu vui lòng chuyển tiền về Bảo hiểm KTA trong ngày để Bảo hiểm KTA gửi thông tin về Cơ quan BHXH.\nTin nhắn xác nhận nộp tiền sẽ được gửi về Số điện thoại của Quý Khách hàng ngay khi Bảo hiểm KTA xác nhận được việc thanh toán thành công',
} as const;
