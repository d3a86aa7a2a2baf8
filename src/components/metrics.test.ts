import type * as native from 'react-native';
import type * as baseText from './BaseText';
import type * as metrics from './metrics';

/** Reloads the modules that compute sizes, for a window of this size and this font scale. */
function startIn(width: number, height: number, fontScale = 1) {
  let app!: typeof metrics & typeof baseText;
  jest.isolateModules(() => {
    const { Dimensions } = jest.requireActual<typeof native>('react-native');
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 2, fontScale });
    app = { ...jest.requireActual<typeof metrics>('./metrics'), ...jest.requireActual<typeof baseText>('./BaseText') };
  });
  return app;
}

test.each([
  ['a phone', 412, 412, 915],
  ['a phone that starts the app in landscape', 412, 915, 412],
  ['a tablet', 480, 800, 1280],
  ['a tablet in landscape', 480, 1280, 800],
  ['a very small phone', 360, 320, 568],
])('sizes on %s are based on a width of %d', (_, expected, width, height) => {
  expect(startIn(width, height).ofWidth(1)).toBe(expected);
});

test('a phone with a small display size is no tablet, in landscape either', () => {
  const { isLarge, isPhoneLandscape } = startIn(485, 1078);
  expect(isLarge({ width: 485, height: 1078 })).toBe(false);
  expect(isPhoneLandscape({ width: 1078, height: 485 })).toBe(true);
  expect(isLarge({ width: 600, height: 960 })).toBe(true);
});

test.each([
  [0.85, 1, 1],
  [1.2, 1.2, 1.2],
  [1.5, 1.5, 1.3],
  [3.1, 2, 1.3],
])('at a font scale of %f, text is scaled by %f and titles by %f', (wanted, sentence, title) => {
  const usual = startIn(412, 915);
  const { typography } = startIn(412, 915, wanted);
  for (const [type, growth] of [
    ['body', sentence],
    ['field', sentence],
    ['section', title],
    ['button', title],
  ] as const) {
    const { fontSize, lineHeight } = typography(type);
    expect(fontSize / usual.typography(type).fontSize).toBeCloseTo(growth);
    expect(lineHeight / fontSize).toBeGreaterThanOrEqual(1.3);
  }
});
