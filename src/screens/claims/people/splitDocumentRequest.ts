/** Splits a request for documents into its title and each document: "Yêu cầu bổ sung hồ sơ: hóa đơn;giấy ra viện". */
export function splitDocumentRequest(text: string): string[] {
  const [title, ...papers] = text
    .replaceAll(': ', ':;')
    .split(';')
    .map(line => line.trim())
    .filter(Boolean);
  // without "bổ sung" (to add), which the page's own heading says already
  return title === undefined ? [] : [title.replaceAll('bổ sung', '').replace(/\s+/g, ' ').trim(), ...papers];
}
