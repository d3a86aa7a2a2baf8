import { readDate } from './dates.ts';
import type { ClaimFile, State } from './state.ts';
import { text } from './values.ts';

/** What is stored of a document's page. */
const fieldsOfEveryFile = ['is_delete', 'pr_key', 'file_extension', 'file_size'];
/** What is stored of a vehicle's photo or a signature. */
const fieldsOfPhoto = [
  ...fieldsOfEveryFile,
  'vi_do',
  'kinh_do',
  'ngay_chup',
  'loai_anh',
  'loai_bh',
  'path_temp_detail',
  'ma_hmuc',
];

function faultOf(file: ClaimFile, fields: string[]): string | undefined {
  const missing = fields.find(field => !(field in file));
  if (missing) return `chưa có ${missing}`;
  if (!/^[\w+/]/.test(text(file.file_size)) || file.file_size.startsWith('data:'))
    return 'file_size phải là nội dung base64, không có phần đầu "data:"';
  if (!/^\.\w+$/.test(text(file.file_extension))) return `file_extension "${text(file.file_extension)}" không hợp lệ`;
  if (fields === fieldsOfEveryFile) return undefined;
  if (!readDate(text(file.ngay_chup))) return `ngày chụp "${text(file.ngay_chup)}" (ngay_chup) không hợp lệ`;
  return [1, 2].includes(file.loai_anh as number) ? undefined : 'loai_anh phải là 1 (ảnh) hoặc 2 (chữ ký)';
}

/** Returns the new files with their keys, or an error message if one of them is invalid. */
function withKeys(files: ClaimFile[], fields: string[], state: State): ClaimFile[] | string {
  const faults = files.map(file => faultOf(file, fields));
  const at = faults.findIndex(fault => fault);
  if (at >= 0) return `Tệp mới thứ ${at + 1}: ${faults[at]}.`;
  return files.map(file => ({
    ...(Object.fromEntries(fields.map(field => [field, file[field]])) as ClaimFile),
    pr_key: ++state.lastKey,
  }));
}

const isNew = ({ pr_key, is_delete }: ClaimFile): boolean => !Number(pr_key) && !is_delete;
const unknownFileFault = (known: ClaimFile[], sent: ClaimFile[]): string | undefined => {
  const file = sent.find(each => Number(each.pr_key) && !known.some(({ pr_key }) => pr_key === Number(each.pr_key)));
  return file && `Hồ sơ không có tệp số ${file.pr_key}.`;
};

/**
 * A claim on people is sent with all pages of its documents. Pages with a key stay unchanged; stored pages that aren't
 * sent again, or are marked as deleted, are removed.
 */
export function replacedPages(known: ClaimFile[], sent: ClaimFile[], state: State): ClaimFile[] | string {
  const fresh = unknownFileFault(known, sent) ?? withKeys(sent.filter(isNew), fieldsOfEveryFile, state);
  if (typeof fresh === 'string') return fresh;
  return sent
    .filter(({ is_delete }) => !is_delete)
    .map(file => known.find(({ pr_key }) => pr_key === Number(file.pr_key)) ?? fresh.shift()!);
}

export const addedPages = (sent: ClaimFile[], state: State) => withKeys(sent.filter(isNew), fieldsOfEveryFile, state);

/** Photos of a vehicle are sent separately from the claim. Each is new, or marks a stored photo as deleted. */
export function changedPhotos(known: ClaimFile[], sent: ClaimFile[], state: State): ClaimFile[] | string {
  const fresh = unknownFileFault(known, sent) ?? withKeys(sent.filter(isNew), fieldsOfPhoto, state);
  if (typeof fresh === 'string') return fresh;
  const gone = new Set(sent.filter(({ is_delete }) => is_delete).map(({ pr_key }) => Number(pr_key)));
  return [...known.filter(({ pr_key }) => !gone.has(pr_key)), ...fresh];
}
