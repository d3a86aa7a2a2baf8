import type { Section } from '../../../components/Sections';
import { HEAD } from './household';
import type { Declaration } from './record';
import { named, places, ifKnown } from './summary';

/** The summary of the household's head and members, shown before saving. */
export function household({ head = {}, members = [] }: Partial<Declaration>): Section[] {
  const [contact, birthplace] = places(head);
  return [
    { txt: 'Thông tin gia đình', icon: 'person', rows: [] },
    {
      txt: 'Thông tin chủ hộ',
      rows: [
        { t: 'fullName', value: head.ho_ten },
        !!head.ngay_sinh && { t: 'ngaysinh', value: head.ngay_sinh },
        ifKnown('Mối quan hệ với chủ hộ', named('bhxh_dmquanhe', HEAD)),
        ifKnown('CMND/CCCD', head.so_cmnd),
        !!head.gioi_tinh && { t: 'gender', value: head.gioi_tinh },
        ifKnown('Loại giấy tờ', named('bhxh_dmloaigiayto', head.loai_giay_to)),
        ifKnown('Số giấy tờ', head.so_giay_to),
        ifKnown('Dân tộc', named('bhxh_dmdantoc', head.dan_toc)),
        ifKnown('Quốc tịch', named('bhxh_dmquoctich', head.quoc_tich)),
        !!contact?.value && contact,
        !!birthplace?.value && birthplace,
        !!head.ghi_chu && { t: 'ghi_chu', value: head.ghi_chu },
      ],
    },
    ...(members.length
      ? [
          {
            txt: 'Thông tin người thân',
            rows: members.flatMap(({ ho_ten, MQH_chu_ho }) => [
              { t: 'fullName' as const, value: ho_ten },
              { label: 'Quan hệ', value: named('bhxh_dmquanhe', MQH_chu_ho) },
            ]),
          },
        ]
      : []),
  ];
}
