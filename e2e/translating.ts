/**
 * Changes a page as a browser's translator does: replaces the page's text nodes, also those added later, by `font`
 * elements with the same text.
 */
export function translateLikeBrowser(): void {
  const wrapTextNodes = () => {
    const texts = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
    const found: Text[] = [];
    while (texts.nextNode()) found.push(texts.currentNode as Text);
    for (const text of found) {
      if (!text.data.trim() || text.parentElement!.closest('font, head, script, noscript')) continue;
      const font = document.createElement('font');
      font.textContent = text.data;
      text.replaceWith(font);
    }
  };
  new MutationObserver(() => setTimeout(wrapTextNodes, 30)).observe(document, { childList: true, subtree: true });
}
