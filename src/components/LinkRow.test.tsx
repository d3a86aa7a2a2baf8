import { fireEvent, render, screen } from '@testing-library/react-native';
import { alerts } from '../platform/alerts';
import { LinkRow } from './LinkRow';

test.each([
  ['without the spaces around it', ' https://example.test/1.pdf ', ['https://example.test/1.pdf'], undefined],
  ['unless it is blank: then a message says so', ' ', [], 'Quý khách chưa có Quy tắc bảo hiểm!'],
])('a link opens its URL %s', async (_, url, opened, message) => {
  const open = jest.fn();
  await render(<LinkRow t="quytac_bh" linkText="PDF" url={url} open={open} />);
  await fireEvent.press(screen.getByText('PDF'));
  expect([open.mock.calls.flat(), alerts.get()[0]?.text]).toEqual([opened, message]);
});
