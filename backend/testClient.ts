import { after } from 'node:test';
import { emptyRequestBody, operationNamed, signatureOf, type Body } from './apiContract.ts';
import { DEMO_PASSWORD } from './seedAccounts.ts';
import { createServer } from './server.ts';

const app = createServer({ website: 'nowhere', log: () => {}, testing: true });
export const address = await app.listen({ port: 0, host: '127.0.0.1' });
after(() => app.close());

export interface Answer {
  Status: string;
  status: string;
  Message: string;
  Token: string;
  DataUser: { Token: string };
  TotalFee: string;
  Pr_key: string;
  ListData: { pr_key: number; nguyen_tep: number; so_ac: string }[];
  data_gddk: { pr_key: number; hang_muc: string }[];
  Data: Record<string, unknown>;
  URL_Value: string;
  check_value: number;
}
let token = '';
export const setToken = (text: string): void => void (token = text);

export function bodyOf(operationName: string, fields: Body): Body {
  const { sign } = operationNamed(operationName);
  const body = { ...emptyRequestBody(operationName), ...fields };
  return sign ? { ...body, Sign: signatureOf(sign, body, token) } : body;
}
export async function post<Result = Answer>(path: string, body: object): Promise<Result> {
  const headers = { 'content-type': 'application/json', kta_token: token };
  const reply = await fetch(address + path, { method: 'POST', headers, body: JSON.stringify(body) });
  return (await reply.json()) as Result;
}
export const get = async (path: string): Promise<string> => (await fetch(address + path)).text();
export const call = <Result = Answer>(operationName: string, fields: Body = {}): Promise<Result> =>
  post(operationNamed(operationName).path, bodyOf(operationName, fields));

/** Makes all further calls as this account. Staff have codes instead of phone numbers. */
export async function signIn(Username: string, Password = DEMO_PASSWORD): Promise<Answer> {
  const isStaff = /\D/.test(Username);
  const reply = isStaff
    ? await call('login', { Username, Password, Type: '' })
    : await call('loginRODEZERAR', { Username, Password });
  token = isStaff ? reply.Token : reply.DataUser.Token;
  return reply;
}
