import { act, renderHook } from '@testing-library/react-native';
import { useDebouceFunc } from './useDebouceFunc';

test('returns only the last of several quick changes, after the delay', async () => {
  jest.useFakeTimers();
  const seen: string[] = [];
  const { rerender } = await renderHook(
    ({ value }: { value: string }) => {
      const settled = useDebouceFunc(value, 500);
      if (seen.at(-1) !== settled) seen.push(settled);
    },
    { initialProps: { value: '1' } },
  );
  for (const value of ['12', '123', '1234']) {
    await rerender({ value });
    await act(() => jest.advanceTimersByTime(400));
  }
  expect(seen).toEqual(['1']);
  await act(() => jest.advanceTimersByTime(100));
  expect(seen).toEqual(['1', '1234']);
  jest.useRealTimers();
});
