const controlAt = ({ target }: Event) =>
  (target as Element).closest('button, a, input, textarea, [tabindex]') ?? (target as Element);

/**
 * For browsers: ignores the second tap of a double tap if it hits another control than the first, such as a button of
 * the page that has just opened.
 */
export function ignoreStraySecondTaps(): void {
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

/** For browsers: ignores the click that follows dragging with a mouse. */
export function dropClick(): void {
  const drop = (event: Event) => event.stopPropagation();
  window.addEventListener('click', drop, { capture: true });
  setTimeout(() => window.removeEventListener('click', drop, { capture: true }));
}
