import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { userStore } from '../../../stores/userStore';
import { SupplementPage } from './supplement';

const paper = { pr_key: 0, is_delete: false, file_size: 'AAAA' };

test.each([
  ['leaves a page without documents', [], 0],
  ['doesn’t leave a page with unsent documents, which would be lost', [paper], 1],
])('swiping back %s', async (_, photos, held) => {
  const leaving: ((event: object) => void)[] = [];
  const screen = {
    setOptions: () => {},
    isFocused: () => true,
    addListener: (name: string, listener: (event: object) => void) => {
      if (name === 'beforeRemove') leaving.push(listener);
      return () => {};
    },
  };
  userStore.signIn({ ma_user: '0900000001', Token: 'tk' });
  const asked = { pr_key: '7', ma_donvi: '31', ghi_chu_bs: '', photos };
  await render(
    <NavigationContext value={screen as unknown as NavigationProp<ParamListBase>}>
      <SupplementPage {...asked} />
    </NavigationContext>,
  );
  const preventDefault = jest.fn();
  for (const leave of leaving) leave({ preventDefault });
  expect(preventDefault).toHaveBeenCalledTimes(held);
});
