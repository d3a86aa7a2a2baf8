import { render, waitFor } from '@testing-library/react-native';
import { request } from '../../../api/request';
import * as scanner from '../../../components/scan';
import { PolicyScanPage } from './PolicyScanPage';
import { bhXMStore } from './record';

test('scanning a certificate passes its policy to `onSelect`, and its plate to the order', async () => {
  const lookUp = jest.spyOn(request, 'searchWithQRData').mockResolvedValue({
    sodon_baohiem: 'P-1',
    so_serial: '0012',
    bien_kiemsoat: '30A12345',
    ngay_cuoi: '31122026',
  });
  jest.spyOn(scanner, 'scan').mockImplementation(async find => find('https://qr.example.test/c?key=A1&b=07'));
  const onSelect = jest.fn();
  await render(<PolicyScanPage onSelect={onSelect} />);
  await waitFor(() => expect(onSelect).toHaveBeenCalled());
  expect(lookUp).toHaveBeenCalledWith('A1_07');
  const found = { vehicleID: '30A12345', sodon_bh: 'P-1', so_seri: '0012', bien_ksoat: '30A12345' };
  expect(onSelect.mock.calls).toEqual([[{ objSelected: { ...found, ngay_cuoi: '31/12/2026' } }]]);
  expect(bhXMStore.bhXeMayInfo.get().vehicleID).toBe('30A12345');
});
