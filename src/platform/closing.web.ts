/** While `isHeld` says so, the browser asks people before they close the app, load it again or go to another address. */
export function onClosing(isHeld: () => boolean): () => void {
  const hold = (event: BeforeUnloadEvent) => {
    if (!isHeld()) return;
    event.preventDefault();
    event.returnValue = true; // for Chrome before version 119
  };
  window.addEventListener('beforeunload', hold);
  return () => window.removeEventListener('beforeunload', hold);
}
