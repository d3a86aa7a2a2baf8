/**
 * A browser knows no more than whether it is on line. The greeting opens the connection and, where the services are on
 * another host, has its permission given, so that neither uses up a short time limit on the request to the same address.
 */
export async function reachable(url: string, ms = 3000): Promise<boolean> {
  if (!navigator.onLine) return false;
  const headers = { 'Content-Type': 'application/json' };
  const greeting = fetch(url, { method: 'HEAD', headers, signal: AbortSignal.timeout(ms) });
  await greeting.catch(() => {}); // the request itself will tell
  return true;
}
