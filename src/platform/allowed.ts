interface Permission {
  granted: boolean;
}

/**
 * Asks people for a permission that isn't there yet. Android opens a page of its own for the question, an unseen one where
 * it knows the answer, and takes the app for left meanwhile.
 */
export async function allowed<P extends Permission>(look: () => Promise<P>, ask: () => Promise<P>): Promise<P> {
  const known = await look();
  return known.granted ? known : ask();
}
