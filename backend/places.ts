/** In each line: region, code, province and some of its districts. */
const table = `
MB 01 Hà Nội: Ba Đình, Hoàn Kiếm, Hai Bà Trưng, Đống Đa, Tây Hồ, Cầu Giấy, Thanh Xuân, Hoàng Mai, Long Biên, Hà Đông, Sơn Tây, Đông Anh, Gia Lâm, Sóc Sơn
MB 04 Cao Bằng: Thục Phán, Trùng Khánh, Quảng Uyên, Bảo Lạc, Hà Quảng
MB 08 Tuyên Quang: Minh Xuân, Sơn Dương, Chiêm Hóa, Na Hang, Hà Giang, Đồng Văn
MB 11 Điện Biên: Điện Biên Phủ, Mường Lay, Tuần Giáo, Mường Nhé, Tủa Chùa
MB 12 Lai Châu: Tân Phong, Đoàn Kết, Phong Thổ, Tam Đường, Sìn Hồ
MB 14 Sơn La: Tô Hiệu, Mộc Châu, Mai Sơn, Thuận Châu, Yên Châu
MB 15 Lào Cai: Lào Cai, Sa Pa, Bắc Hà, Yên Bái, Nghĩa Lộ, Văn Chấn
MB 19 Thái Nguyên: Phan Đình Phùng, Sông Công, Phổ Yên, Đại Từ, Bắc Kạn, Ba Bể
MB 20 Lạng Sơn: Lương Văn Tri, Kỳ Lừa, Đồng Đăng, Bắc Sơn, Hữu Lũng
MB 22 Quảng Ninh: Hồng Gai, Bãi Cháy, Cẩm Phả, Uông Bí, Móng Cái, Vân Đồn, Đông Triều
MB 24 Bắc Ninh: Kinh Bắc, Từ Sơn, Thuận Thành, Bắc Giang, Việt Yên, Lạng Giang
MB 25 Phú Thọ: Việt Trì, Phú Thọ, Thanh Ba, Vĩnh Yên, Phúc Yên, Hòa Bình
MB 31 Hải Phòng: Hồng Bàng, Ngô Quyền, Lê Chân, Hải An, Kiến An, Đồ Sơn, Cát Hải, Hải Dương, Chí Linh
MB 33 Hưng Yên: Phố Hiến, Mỹ Hào, Văn Giang, Thái Bình, Tiền Hải, Hưng Hà
MB 37 Ninh Bình: Hoa Lư, Tam Điệp, Phủ Lý, Duy Tiên, Nam Định, Hải Hậu
MT 38 Thanh Hóa: Hạc Thành, Sầm Sơn, Bỉm Sơn, Nghi Sơn, Thọ Xuân, Hoằng Hóa
MT 40 Nghệ An: Thành Vinh, Cửa Lò, Thái Hòa, Hoàng Mai, Diễn Châu, Đô Lương
MT 42 Hà Tĩnh: Thành Sen, Hồng Lĩnh, Kỳ Anh, Cẩm Xuyên, Hương Sơn
MT 44 Quảng Trị: Đồng Hới, Ba Đồn, Đông Hà, Quảng Trị, Lao Bảo, Vĩnh Linh
MT 46 Huế: Thuận Hóa, Phú Xuân, Hương Thủy, Hương Trà, Phong Điền, Phú Lộc
MT 48 Đà Nẵng: Hải Châu, Thanh Khê, Sơn Trà, Ngũ Hành Sơn, Liên Chiểu, Cẩm Lệ, Hội An, Tam Kỳ, Điện Bàn
MT 51 Quảng Ngãi: Trương Quang Trọng, Bình Sơn, Đức Phổ, Lý Sơn, Kon Tum, Đắk Hà
MT 52 Gia Lai: Pleiku, An Khê, Ayun Pa, Quy Nhơn, An Nhơn, Hoài Nhơn
MT 56 Khánh Hòa: Nha Trang, Cam Ranh, Ninh Hòa, Vạn Ninh, Phan Rang, Ninh Phước
MT 66 Đắk Lắk: Buôn Ma Thuột, Buôn Hồ, Krông Pắc, Tuy Hòa, Sông Cầu, Đông Hòa
MT 68 Lâm Đồng: Đà Lạt, Bảo Lộc, Đức Trọng, Phan Thiết, La Gi, Gia Nghĩa
MN 75 Đồng Nai: Biên Hòa, Long Khánh, Long Thành, Nhơn Trạch, Đồng Xoài, Bình Long
MN 79 Thành phố Hồ Chí Minh: Sài Gòn, Bến Thành, Chợ Lớn, Bình Thạnh, Gò Vấp, Phú Nhuận, Tân Bình, Thủ Đức, Bình Tân, Củ Chi, Thủ Dầu Một, Dĩ An, Vũng Tàu, Bà Rịa, Côn Đảo
MN 80 Tây Ninh: Tân Ninh, Hòa Thành, Trảng Bàng, Long An, Bến Lức, Đức Hòa
MN 82 Đồng Tháp: Cao Lãnh, Sa Đéc, Hồng Ngự, Mỹ Tho, Gò Công, Cai Lậy
MN 86 Vĩnh Long: Long Châu, Bình Minh, Bến Tre, Ba Tri, Trà Vinh, Duyên Hải
MN 91 An Giang: Long Xuyên, Châu Đốc, Tân Châu, Rạch Giá, Hà Tiên, Phú Quốc
MN 92 Cần Thơ: Ninh Kiều, Cái Răng, Bình Thủy, Ô Môn, Thốt Nốt, Sóc Trăng, Vị Thanh
MN 96 Cà Mau: An Xuyên, Năm Căn, Đất Mũi, Bạc Liêu, Giá Rai, Cái Nước`;

export interface Province {
  region: string;
  code: string;
  name: string;
  /** Districts; their codes have six characters. */
  districts: { code: string; name: string }[];
}

export const provinces: Province[] = table
  .trim()
  .split('\n')
  .map(line => {
    const [place = '', rest = ''] = line.split(': ');
    const [region = '', code = '', ...name] = place.split(' ');
    const districts = rest
      .split(', ')
      .map((each, index) => ({ code: `${code}${String(index + 1).padStart(3, '0')}0`, name: each }));
    return { region, code, name: name.join(' '), districts };
  });

/** For names in English texts, and to find people by name. */
export const withoutAccents = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replaceAll('đ', 'd')
    .replaceAll('Đ', 'D');

const regionNames: Record<string, [key: string, name: string]> = {
  MB: ['MIENBAC', 'Miền Bắc'],
  MT: ['MIENTRUNG', 'Miền Trung'],
  MN: ['MIENNAM', 'Miền Nam'],
};

const entry = ({ code, name }: { code: string; name: string }) => ({
  Text: `${code} - ${name} - ${withoutAccents(name)}`,
  Value: code,
});
export const provinceEntries = provinces.map(entry);
export const districtEntries = (province: string) =>
  provinces.find(({ code }) => code === province)?.districts.map(entry);

/** Ward names that are found in nearly every town; a ward's code begins with its district's. */
const wardNames = [
  ...['Trần Phú', 'Lê Lợi', 'Quang Trung', 'Nguyễn Trãi', 'Hùng Vương', 'Trần Hưng Đạo', 'Lam Sơn', 'Tân Lập'],
  ...['Hòa Bình', 'Phan Bội Châu', 'Đồng Tâm', 'Thống Nhất'],
];
export function wardEntries(district: string) {
  if (!provinces.some(({ districts }) => districts.some(({ code }) => code === district))) return undefined;
  return [0, 1, 2, 3, 4].map(step => {
    const name = wardNames[(Number(district) / 10 + step) % wardNames.length]!;
    const Value = `${district}${String(step + 1).padStart(2, '0')}`;
    return { Text: `${Value} - Phường ${name} - ${withoutAccents(name)} Ward`, Value };
  });
}

/** The two largest cities: top-level entries of `provincesByRegion`, which lists the other provinces by region. */
const largestCities = [
  { code: '01', category_name: 'Hà Nội', category_value: 'hn', Value: 'VI01' },
  { code: '79', category_name: 'TP. HCM', category_value: 'hcm', Value: 'VI02' },
];
const otherCities = ['Hải Phòng', 'Huế', 'Đà Nẵng', 'Cần Thơ'];
export const provincesByRegion = [
  ...largestCities.map(({ category_name, category_value, Value }) => ({
    category_name,
    category_value,
    Value,
    subcategory: [],
  })),
  ...Object.entries(regionNames).map(([region, [category_value, category_name]]) => ({
    category_name,
    category_value,
    Value: '',
    subcategory: provinces
      .filter(each => each.region === region && !largestCities.some(({ code }) => code === each.code))
      .map(({ name, code }) => ({ Text: otherCities.includes(name) ? `${name} (TP)` : `Tỉnh ${name}`, Value: code })),
  })),
];

export const placeName = (code: string): string =>
  provinces.flatMap(province => [province, ...province.districts]).find(place => place.code === code)?.name ?? '';
