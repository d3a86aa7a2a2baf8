import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { type TextKey, langStore } from './language';
import { type Language, lookUp } from './tables';
import { rest } from './rest';
import first from './first.json';
import texts from './texts.json';

test.each<[Language, string, string]>([
  ['vi', 'maintainError', 'Máy chủ đang bảo trì, quý khách vui lòng thử lại sau'],
  ['en', 'maintainError', 'Máy chủ đang bảo trì, quý khách vui lòng thử lại sau'],
  ['en', 'passwordError', 'Your password is incorrect, please check again'],
  ['en', 'enter_', 'Enter '],
  ['vi', 'msg_chọn_loai_bke', 'Quý khách vui lòng chọn loại bảng kê'],
  ['en', 'Msg_không_có', 'Msg_không_có'],
])('%s shows "%s" as "%s"', (language, key, text) => {
  expect(lookUp(key as TextKey, language)).toBe(text);
});

test('a language switch changes the very next text', () => {
  expect(langStore.translate('close')).toBe('Đóng');
  langStore.lang.set('en');
  expect(langStore.translate('close')).toBe('Close');
});

test("the insurer's details are filled in", () => {
  expect(rest['luu_y_thu_tuc_bt']![0]).toContain('khách hàng 1900 0000 (24/7)');
  const used = Object.keys(texts).filter(key => texts[key as keyof typeof texts].join().includes('{{'));
  expect(used.length).toBeGreaterThan(20);
  for (const key of used) for (const text of rest[key]!) expect(text).not.toMatch(/\{\{|\(\)| {2}|^$/);
});

test('the first page uses no text that is loaded later', () => {
  const source = join(__dirname, '..');
  const resolve = (from: string, path: string) =>
    ['.web.tsx', '.web.ts', '.tsx', '.ts'].map(end => join(dirname(from), path + end)).find(existsSync);
  const seen = new Set<string>();
  const late: string[] = [];
  const visit = (file: string) => {
    if (seen.has(file)) return;
    seen.add(file);
    const code = readFileSync(file, 'utf8');
    // Where a text is named: t(…), translate(…), t="…", title={…}
    for (const [use] of code.matchAll(/\b(?:t|translate|say|ask|toast|openLoading)\([^)]*|\b\w+=(?:"[^"]*|\{[^}]*)/g))
      for (const [, word] of use.matchAll(/['"](\w+)/g))
        if (word! in texts) late.push(`${word} in ${file.slice(source.length + 1)}`);
    for (const [, path] of code.matchAll(/^(?:import|export) (?!type )[^;]*?['"](\.[^'"]+)['"];$/gm)) {
      const next = resolve(file, path!);
      if (next) visit(next);
    }
  };
  for (const start of ['../app/App', '../screens/account/LoginPage']) {
    const file = resolve(__filename, start);
    if (file) visit(file);
  }
  expect(seen.size).toBeGreaterThan(20);
  // Move these to first.json.
  expect(late).toEqual([]);
  expect(Object.keys(first).filter(key => key in texts)).toEqual([]);
});
