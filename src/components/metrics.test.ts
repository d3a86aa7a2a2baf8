import type * as native from 'react-native';
import type * as metrics from './metrics';

test.each([
  ['a phone', 412, 915, 412],
  ['a phone that lies on its side as the app starts', 915, 412, 412],
  ['a tablet', 800, 1280, 480],
  ['a tablet on its side', 1280, 800, 480],
])('letters on %s are no larger than on others', (_, width, height, expected) => {
  jest.isolateModules(() => {
    const { Dimensions } = jest.requireActual<typeof native>('react-native');
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 2, fontScale: 1 });
    const { share } = jest.requireActual<typeof metrics>('./metrics');
    expect(share(1)).toBe(expected);
  });
});
