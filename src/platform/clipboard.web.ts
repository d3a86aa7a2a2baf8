/** The browsers inside other apps often refuse the clipboard, and still copy what is selected. */
export const copy = (text: string): Promise<boolean> =>
  (navigator.clipboard as Clipboard | undefined)?.writeText(text).then(
    () => true,
    () => copySelected(text),
  ) ?? Promise.resolve(copySelected(text));

/** Selects the text without the focus, which an open sheet wouldn't let go. */
function copySelected(text: string): boolean {
  const place = document.createElement('pre');
  place.textContent = text;
  document.body.append(place);
  const selection = getSelection()!;
  selection.selectAllChildren(place);
  const isCopied = document.execCommand('copy');
  selection.removeAllRanges();
  place.remove();
  return isCopied;
}
