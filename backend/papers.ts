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

/** Readings are invented; the same picture always gives the same one. */
export const paperOperations: Operations = {
  'OCR/VehicleRegistration_OCR': ({ file_size }: { file_size: string }) =>
    done({ data: [{ info: registrations[file_size.length % registrations.length] }] }),
};
