interface Permission {
  granted: boolean;
}

/**
 * Requests a permission only if it isn't granted yet: on Android even a redundant request opens an invisible activity,
 * which puts the app in the background.
 */
export async function ensurePermission<P extends Permission>(
  look: () => Promise<P>,
  ask: () => Promise<P>,
): Promise<P> {
  const known = await look();
  return known.granted ? known : ask();
}
