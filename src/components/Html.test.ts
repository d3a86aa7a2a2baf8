import texts from '../i18n/texts.json';
import { paragraphsOf } from './Html';

const inHtml = Object.entries(texts).flatMap(([key, words]) =>
  words
    .map((text, i): [string, string] => [`${key} (${i ? 'English' : 'Vietnamese'})`, text])
    .filter(([, text]) => /<\w/.test(text)),
);

test.each(inHtml)('the text %s is shown in full, without visible HTML markup', (_, html) => {
  expect(html.replace(/<\/?(p|b|i|br)\b[^>]*>/g, '')).not.toMatch(/[<>&]/);
  const shown = paragraphsOf(html).flatMap(({ parts }) => parts.map(({ text }) => text));
  expect(shown.join('')).toBe(html.replace(/<br[^>]*>/g, '\n').replace(/<[^>]*>/g, ''));
});

test('parses bold, italic and red text', () => {
  expect(paragraphsOf('<p style="color:#E41515"><b>A</b> and <i>b</i></p><p>c</p>')).toEqual([
    {
      red: true,
      parts: [
        { text: 'A', bold: true, italic: false },
        { text: ' and ', bold: false, italic: false },
        { text: 'b', bold: false, italic: true },
      ],
    },
    { red: false, parts: [{ text: 'c', bold: false, italic: false }] },
  ]);
});
