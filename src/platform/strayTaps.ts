const controlAt = ({ target }: Event) =>
  (target as Element).closest('button, a, input, textarea, [tabindex]') ?? (target as Element);

/**
 * For browsers: the second touch of a double tap is kept from whatever has come in the place of what the first one hit,
 * which may be a button of the next page.
 */
export function stopStrayTaps(): void {
  let first: Element | undefined;
  const look = (event: MouseEvent) => {
    if (event.detail < 2) first = controlAt(event);
    else if (controlAt(event) !== first) {
      event.preventDefault();
      event.stopPropagation();
    }
  };
  for (const kind of ['mousedown', 'click'] as const) window.addEventListener(kind, look, { capture: true });
}

/** Likewise: the click with which the movement of a mouse ends. */
export function dropClick(): void {
  const drop = (event: Event) => event.stopPropagation();
  window.addEventListener('click', drop, { capture: true });
  setTimeout(() => window.removeEventListener('click', drop, { capture: true }));
}
