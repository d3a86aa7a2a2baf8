import { done, type Operations } from './state.ts';

const registrations = [
  {
    name: 'LÊ MINH ANH',
    address: '12 Phố Huế, Hai Bà Trưng, Hà Nội',
    plate: '29X3 - 45678',
    chassis: 'RLHJF5800NY045678',
    engine: 'JF58E1045678',
    capacity: '110',
  },
  {
    name: 'TRẦN QUỐC BẢO',
    address: '85 Bạch Đằng, Hải Châu, Đà Nẵng',
    plate: '43D1 - 20406',
    chassis: 'RLCUE3240PY020406',
    engine: 'E3X9E020406',
    capacity: '50',
  },
];
const inspected = [
  {
    registration_number: '30A12345',
    chassis_number: 'RLUA51ABBN012345',
    engine_number: 'G4FJ012345',
    seri: 'KD 1234567',
  },
  {
    registration_number: '51G67890',
    chassis_number: 'RLUA51ABBN067890',
    engine_number: 'G4FJ067890',
    seri: 'KD 7654321',
  },
].map(paper => ({ ...paper, regis_date: '5/3/2025', valid_until: '4/9/2027' }));
/** In the last result, OCR has read the identity number as part of the name. */
const identities = [
  { id: '001085012345', name: 'NGUYỄN VĂN AN', gender: 'Nam', dob: '15-06-1985' },
  { id: '048190000321', name: 'PHẠM NGỌC LAN', gender: 'nữ', dob: '02/11/1990' },
  { id: '', name: 'NGUYỄN VĂN AN 001085012345', gender: 'Nam', dob: '15-06-1985' },
].map(paper => ({ ...paper, address: 'Số 12, ngõ 5, Phường Phúc Xá, Ba Đình, Hà Nội' }));
const licences = [
  { id: '010085012345', name: 'NGUYỄN VĂN AN', issue_date_confidence: '12/04/2020', due_date: '12/04/2030' },
];

type Picture = { file_size: string };
const oneOf = <Paper>(papers: Paper[], { file_size }: Picture): Paper => papers[file_size.length % papers.length]!;

/** Very small pictures of inspection certificates and driving licences count as unreadable. */
const isUnreadable = ({ file_size }: Picture): boolean => file_size.length < 1000;

/** OCR results are invented; the same picture always returns the same one. */
export const ocrOperations: Operations = {
  'OCR/VehicleRegistration_OCR': (picture: Picture) => done({ data: [{ info: oneOf(registrations, picture) }] }),
  'OCR/VehicleInspection_OCR': (picture: Picture) =>
    done({ data: isUnreadable(picture) ? {} : { info: oneOf(inspected, picture) } }),
  'OCR/PassPort_OCR': (picture: Picture) => done({ data: [{ info: oneOf(identities, picture) }] }),
  /** Returns no status, like the real service. */
  'OCR/DrivingLicense_OCR': (picture: Picture) => ({
    data: isUnreadable(picture) ? {} : { info: oneOf(licences, picture) },
  }),
};
