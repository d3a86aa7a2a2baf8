import { langStore } from '../i18n/language';
import { askUser } from '../platform/alerts';
import { md5 } from '../platform/crypto';
import { ApiError } from '../platform/failures';
import { exchange, HttpError } from '../platform/http';
import { reachable } from '../platform/reach';
import { hosts, keys } from '../platform/settings';
import { operations } from './operations';
import type { Replies, Reply } from './replies';
import type { Arguments, Positions, Row, Service } from './row';

/** The user store says here who is signed in. */
export const session = { token: (): string => '' };

type Operations = typeof operations;
export type Member = keyof Operations;
/** Nothing: no one is signed in, or the service has no such data and the person was told. */
export type Answer<M extends Member> = (M extends keyof Replies ? Replies[M] : Reply) | undefined;
type Members = { [M in Member]: (...values: Positions<Operations[M]>) => Promise<Answer<M>> };

const app = `${hosts.issuance}/API_App`;
const bases: Record<Service, string> = {
  app: `${app}/ManagerApplication`,
  claims: `${app}/ManagerIndemnify`,
  pay: `${app}/Payment`,
  ocr: `${app}/OCR`,
  promotion: `${app}/Promotion`,
  social: `${hosts.social}/BHXH`,
  mobile: `${hosts.mobile}/API_MOBILE/APIMobile`,
};

type Values = Record<string, unknown>;

function text(value: unknown): string {
  return Array.isArray(value) ? value.map(text).join(',') : String(value);
}

/** "1.500.000,5" as people write it. */
const amount = (value: string) => (value ? parseFloat(value.replaceAll('.', '').replaceAll(',', '.')) : 0);
const guards: Record<string, (value: unknown) => unknown> = {
  '': value => value,
  '?': value => value || '',
  '*': value => value || [],
  '#': value => (value === undefined || Number.isNaN(Number(value)) ? 0 : value),
  '%': value => (typeof value === 'string' ? amount(value) : (value ?? 0)),
  '~': value => (value === '' ? 0 : value),
  '^': value => (value === '' || value === 0 ? '0' : value),
};
const WORD = /^(\w+)([?#%~^*]?)([!-]?)(?:=(.*))?$/;
const wordsOf = ([, words]: Row) => words.split(/\s+/).map(word => WORD.exec(word) as unknown as string[]);

/** The body as the service expects it, signed. */
function write(row: Row, given: Values, token: string, sent: Values = {}): Values {
  const [address, , { tokenless } = {}] = row;
  const social = address.startsWith('social');
  let signed = '';
  const posted: string[] = [];
  for (const [, name = '', guard = '', form, constant] of wordsOf(row)) {
    if (form === '-') continue;
    if (name === 'Sign') {
      sent.Sign = '';
      signed = constant ?? '*';
    } else if (name === 'CpId') sent.CpId = social ? 'BHXH' : form ? 1 : '1';
    else if (constant !== undefined) sent[name] = form ? JSON.parse(constant) : constant;
    else {
      const value = guards[guard]?.(given[name]);
      sent[name] = form ? value : text(value);
      posted.push(name);
    }
  }
  if ('Sign' in sent) {
    const names = signed === '*' ? posted : signed.split('+').filter(Boolean);
    const data = names.map(name => text(name in sent ? sent[name] : given[name])).join('');
    sent.Sign = md5((social || tokenless ? '' : token) + (social ? keys.social : keys.issuance) + data);
  }
  return sent;
}

const JSON_HEADERS = { Accept: 'application/json', 'Content-Type': 'application/json' };

async function send(row: Row, given: Values, start?: Values): Promise<unknown> {
  const [address, , { defaults = {}, pick, must, via } = {}] = row;
  const [service, operation] = address.split('/') as [Service, string];
  const needsToken = service !== 'mobile' && (!via || via === 'plain');
  const token = session.token();
  let reply: Reply | undefined;
  if (!needsToken || token) {
    for (const name in defaults) if (given[name] === undefined) given = { ...given, [name]: defaults[name] };
    const url = `${bases[service]}/${operation || text(given.operation)}`;
    const body = JSON.stringify(write(row, given, token, start));
    if (via === 'quick') {
      if (!(await reachable(bases[service]))) throw new Error(ApiError.networkFailed);
      reply = await exchange(url, { body, headers: { 'Content-Type': 'application/json' }, limit: 1000 });
    } else
      reply = await exchange(url, { body, headers: needsToken ? { ...JSON_HEADERS, kta_token: token } : JSON_HEADERS });
  }
  if (needsToken && !via && String(reply?.Status) === '-503') {
    void askUser({ text: langStore.translate('msg_khongtontai_dulieu'), buttons: [langStore.translate('dongy')] });
    reply = undefined;
  }
  if (must && !reply) throw new HttpError('No answer', 'answer');
  return pick ? (reply as Values | undefined)?.[pick] : reply;
}

const orderOf = (row: Row): string[] =>
  row[2]?.args?.split(/\s+/) ??
  wordsOf(row)
    .filter(([, name, , , constant]) => constant === undefined && name !== 'CpId' && name !== 'Sign')
    .map(([, name = '']) => name);

const members = Object.fromEntries(
  Object.entries<Row>(operations).map(([member, row]) => [
    member,
    (...values: unknown[]) =>
      send(
        row,
        row[2]?.record ? (values[0] as Values) : Object.fromEntries(orderOf(row).map((name, i) => [name, values[i]])),
      ),
  ]),
) as unknown as Members;

export const request = {
  ...members,
  /** The same calls with their arguments by name. */
  byName: <M extends Member>(member: M, record: Arguments<Operations[M]>) =>
    send(operations[member], record as Values) as Promise<Answer<M>>,
};

/** Whether the reply says "00": nearly all operations. */
export const ok = (reply: Reply | undefined): boolean => (reply?.Status ?? reply?.status) === '00';
/** Whether the reply says 1: calculations, lookups and changes of the social-insurance service. */
export const done = (reply: Reply | undefined): boolean => String(reply?.Status) === '1';
/** The service's own words for a refusal. */
export const refusal = (reply: Reply | undefined): string => reply?.Message ?? reply?.message ?? '';
