import { render, screen } from '@testing-library/react-native';
import { PhotoGrid } from './PhotoGrid';

const sources = () => screen.root!.queryAll(({ type }) => type === 'Image').map(({ props }) => props.source as unknown);

test('adding a photo passes none of the others to the phone again', async () => {
  const { rerender } = await render(<PhotoGrid photos={['data:1', 'data:2']} onRemove={() => {}} />);
  const before = sources();
  await rerender(<PhotoGrid photos={['data:1', 'data:2', 'data:3']} onRemove={() => {}} />);
  expect(sources()).toHaveLength(3);
  expect(sources()[0]).toBe(before[0]);
  expect(sources()[1]).toBe(before[1]);
});
