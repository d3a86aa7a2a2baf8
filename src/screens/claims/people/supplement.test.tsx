import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { SupplementPage } from './supplement';

const paper = { pr_key: 0, is_delete: false, file_size: 'AAAA' };

test.each([
  ['leaves a page without papers', [], undefined],
  ['doesn’t leave a page with papers, which would be lost without a question', [paper], false],
])('a swipe %s', async (_, photos, gestureEnabled) => {
  const setOptions = jest.fn();
  const screen = { setOptions, isFocused: () => true, addListener: () => () => {} };
  const asked = { pr_key: '7', ma_donvi: '31', ghi_chu_bs: '', photos };
  await render(
    <NavigationContext value={screen as unknown as NavigationProp<ParamListBase>}>
      <SupplementPage {...asked} />
    </NavigationContext>,
  );
  expect(setOptions).toHaveBeenLastCalledWith({ gestureEnabled });
});
