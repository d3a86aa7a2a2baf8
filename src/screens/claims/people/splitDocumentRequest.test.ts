import { splitDocumentRequest } from './splitDocumentRequest';

test.each([
  [
    'a request for documents is split into its title and each document',
    'Yêu cầu bổ sung hồ sơ: hóa đơn;giấy ra viện',
    ['Yêu cầu hồ sơ:', 'hóa đơn', 'giấy ra viện'],
  ],
  ['a request that is a single text stays whole', 'Giấy ra viện', ['Giấy ra viện']],
  ['an empty request has no lines', '', []],
])('%s', (_, text, lines) => expect(splitDocumentRequest(text)).toEqual(lines));
