import { langStore, type TextKey } from '../i18n/language';
import { once } from '../utils/once';
import type { client } from './client';
import { asText } from './read';
import type { Reply } from './replies';
import { answerTo } from './session';

type Client = typeof client;
type Call = (...values: unknown[]) => Promise<unknown>;

/** The tables of operations and the hashes; the first page does without them until somebody signs in. */
export const loadClient = once(async () => (await import('./client')).client);

async function call(member: string, values: unknown[]): Promise<unknown> {
  const loaded = (await answerTo(loadClient())) as unknown as Record<string, Call>;
  return loaded[member]!(...values);
}

/** Every operation by its name. */
export const request = new Proxy({} as Client, {
  get: (calls, member: string) => ((calls as Record<string, Call>)[member] ??= (...values) => call(member, values)),
});

/** Whether the reply says "00", as nearly all operations do. */
export const ok = (reply: Reply | undefined): boolean => (reply?.Status ?? reply?.status) === '00';
/** Whether the reply says 1, as calculations, lookups and changes of the social-insurance service do. */
export const done = (reply: Reply | undefined): boolean => String(reply?.Status) === '1';
/** What to tell of a refusal: the service's own words, or ours when it has none. Without a reply the person was told. */
export const refusal = (reply: Reply | undefined, otherwise: TextKey = 'randomError'): string =>
  reply ? asText(reply.Message) || asText(reply.message) || langStore.translate(otherwise) : '';
