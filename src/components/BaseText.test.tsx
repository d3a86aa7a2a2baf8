import { render, screen } from '@testing-library/react-native';
import { Platform, StyleSheet } from 'react-native';
import { BaseText, type WordsStyle } from './BaseText';

test.each<[WordsStyle, number, number]>([
  [{}, 0, 0],
  [{ margin: 4 }, 4, 4],
  [{ marginVertical: 3, marginBottom: -8 }, 3, -8],
  [{ marginVertical: -15, paddingVertical: 15 }, 0, 0],
])('on iPhones, room for accents does not move a text with the style %j', async (style, above, below) => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  await render(<BaseText txt="NGUYỄN" style={style} />);
  const {
    fontSize,
    marginVertical = 0,
    paddingVertical = 0,
    ...own
  } = StyleSheet.flatten(screen.getByText('NGUYỄN').props.style);
  const { marginTop = marginVertical, marginBottom = marginVertical } = own;
  const { paddingTop = paddingVertical, paddingBottom = paddingVertical } = own;
  expect(paddingTop).toBeGreaterThan(0.2 * fontSize);
  expect([marginTop + paddingTop, marginBottom + paddingBottom]).toEqual([above, below]);
});
