/**
 * Whether the browser is online; it knows no more. The greeting opens the connection and, where the services are on
 * another host, gets the browser's permission to ask them: neither takes time from the next request, which has a short
 * limit.
 */
export async function reachable(url: string, ms = 3000): Promise<boolean> {
  if (!navigator.onLine) return false;
  const headers = { 'Content-Type': 'application/json' };
  const greeting = fetch(url, { method: 'HEAD', headers, signal: AbortSignal.timeout(ms) });
  await greeting.catch(() => {}); // the request itself will tell
  return true;
}
