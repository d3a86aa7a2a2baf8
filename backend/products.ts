/** What the services call a product: family, code, kind of contract and both names. */
const table = {
  motorbike: ['MOTO', 'MOTO', 'vehicle', 'Bảo hiểm bắt buộc và tự nguyện xe máy', 'Motorcycle insurance'],
  carLiability: [
    'AUTO',
    'AUTO3PAR',
    'vehicle',
    'Bảo hiểm bắt buộc TNDS của chủ xe ô tô',
    'Car owner’s civil liability',
  ],
  carDamage: ['AUTO', 'AUTOALL', 'vehicle', 'Bảo hiểm vật chất xe ô tô', 'Car material damage'],
  rescue: ['AUTO', 'AUTO_KHANCAP', 'vehicle', 'Bảo hiểm cứu hộ khẩn cấp ô tô', 'Emergency rescue'],
  accident: ['TNCN', 'TNCNAPP', 'people', 'Bảo hiểm tai nạn cá nhân', 'Personal accident'],
  travelInside: ['DLCN', 'DLTN', 'people', 'Bảo hiểm du lịch trong nước', 'Domestic travel'],
  travelOutside: ['DLCN', 'DLQT', 'people', 'Bảo hiểm du lịch quốc tế', 'International travel'],
  house: ['BHTS', '020115', 'property', 'Bảo hiểm toàn diện nhà tư nhân', 'Comprehensive private home'],
  fire: ['BHTS', '020101', 'property', 'Bảo hiểm cháy và rủi ro đặc biệt', 'Fire and special perils'],
  safety: ['BHTS', 'ATHGD', 'property', 'Bảo hiểm an toàn hộ gia đình', 'Household safety'],
  home: ['BHTS', 'TDNN', 'property', 'Bảo hiểm toàn diện ngôi nhà', 'Comprehensive home'],
  borrower: ['TDCN', 'SKNVVHND', 'people', 'Bảo hiểm sức khoẻ người vay vốn', 'Borrower’s health'],
  electricity: ['TNCN', 'TNDT', 'people', 'Bảo hiểm tai nạn hộ sử dụng điện', 'Household electricity accidents'],
  combined: ['KHCN', 'TNCNHND', 'people', 'Bảo hiểm kết hợp con người', 'Combined personal cover'],
} as const;

export type Product = keyof typeof table;

export function productInfo(product: Product) {
  const [ma_ctu, doituong_bh_tcd, kind, vi, en] = table[product];
  return { ma_ctu, doituong_bh_tcd, kind, vi, en };
}
