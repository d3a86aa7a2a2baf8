/** While `isHeld` returns true, the browser asks the user before closing, reloading or leaving the app. */
export function onClosing(isHeld: () => boolean): () => void {
  const hold = (event: BeforeUnloadEvent) => {
    if (!isHeld()) return;
    event.preventDefault();
    event.returnValue = true; // for Chrome before version 119
  };
  window.addEventListener('beforeunload', hold);
  return () => window.removeEventListener('beforeunload', hold);
}
