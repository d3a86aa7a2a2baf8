import { readCertificate } from './policies';

test.each([
  [
    'the last day as a number and a missing plate as null',
    { sodon_baohiem: '26/MOTO/001005', so_serial: 26001005, bien_kiemsoat: null, ngay_cuoi: 5032027 },
    '26001005',
  ],
  [
    'the last day as text and a missing serial number as 0',
    { sodon_baohiem: '26/MOTO/001005', so_serial: 0, ngay_cuoi: '05032027' },
    '',
  ],
])('finds the policy of a QR code if the service writes %s', async (_, Data, so_seri) => {
  globalThis.fetch = (async () => ({
    status: 200,
    text: async () => JSON.stringify({ Status: '00', Data }),
  })) as unknown as typeof fetch;
  expect(await readCertificate('https://qr.example.test/c?key=1005')).toEqual({
    so_donbh: '26/MOTO/001005',
    so_seri,
    bien_ksoat: '',
    ngay_cuoi: '05/03/2027',
  });
});
