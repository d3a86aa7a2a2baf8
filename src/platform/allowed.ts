interface Permission {
  granted: boolean;
}

/**
 * Asks for a permission only if it isn't granted yet. For each question Android opens a page of its own, an invisible
 * one if the permission is granted, and meanwhile takes the app for left.
 */
export async function allowed<P extends Permission>(look: () => Promise<P>, ask: () => Promise<P>): Promise<P> {
  const known = await look();
  return known.granted ? known : ask();
}
