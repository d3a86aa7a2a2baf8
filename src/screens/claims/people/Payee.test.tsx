import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { langStore } from '../../../i18n/language';
import { modalController } from '../../../platform/modalController';
import { userStore } from '../../../stores/userStore';
import { Payee } from './Payee';
import { peopleClaim, TRANSFER } from './record';

test.each<[string, (page: { isFocused: () => boolean }) => unknown, number]>([
  ['opens once it has loaded', () => {}, 1],
  ['does not open if the user has opened another page', page => (page.isFocused = () => false), 0],
  ['does not open if the user has gone to another step', () => screen.unmount(), 0],
  ['does not open if the user has switched to cash', () => fireEvent.press(screen.getByText('Tiền mặt')), 0],
])('the list of bank accounts %s', async (_, leave, opened) => {
  langStore.lang.set('vi');
  modalController.overlays.set([]);
  peopleClaim.merge({ hthuc_ttoan: TRANSFER });
  let finishLoading = () => {};
  jest.spyOn(userStore, 'loadBankAccounts').mockImplementation(() => new Promise(resolve => (finishLoading = resolve)));
  const page = { isFocused: () => true, addListener: () => () => {} };
  await render(
    <NavigationContext value={page as unknown as NavigationProp<ParamListBase>}>
      <Payee />
    </NavigationContext>,
  );
  await fireEvent.press(screen.getByText('Danh sách tài khoản'));
  await leave(page);
  await act(async () => finishLoading());
  expect(modalController.overlays.get()).toHaveLength(opened);
});
