import { PRODUCT_TILES, withFutureTiles } from './menus';

test('placeholders fill a shortened list of tiles, up to four places for every two tiles', () => {
  const sizes = Array.from({ length: 12 }, (_, count) => withFutureTiles(PRODUCT_TILES.slice(0, count)).length);
  expect(sizes).toEqual([0, 1, 4, 4, 8, 8, 12, 12, 16, 16, 20, 20]);
  expect(withFutureTiles(PRODUCT_TILES)).toBe(PRODUCT_TILES);
});
