import { splitDocumentRequest } from './splitDocumentRequest';

test.each([
  ['Yêu cầu bổ sung hồ sơ: hóa đơn;giấy ra viện', ['Yêu cầu hồ sơ:', 'hóa đơn', 'giấy ra viện']],
  ['Giấy ra viện', ['Giấy ra viện']],
  ['', []],
])('the request "%s" is split into %j', (text, lines) => expect(splitDocumentRequest(text)).toEqual(lines));
