/** In-app browsers often refuse the clipboard API, but still copy selected text. */
export const copy = (text: string): Promise<boolean> =>
  (navigator.clipboard as Clipboard | undefined)?.writeText(text).then(
    () => true,
    () => copySelected(text),
  ) ?? Promise.resolve(copySelected(text));

/** Selects the text without focusing it, since an open sheet traps the focus. */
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
