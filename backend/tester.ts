import type { FastifyInstance } from 'fastify';
import type { Reply } from './state.ts';

/** How the next calls of an operation are to go wrong. */
export interface Disturbance {
  /** The last piece of the operation's address, or "*" for every one. */
  operation: string;
  /** Milliseconds until the reply is sent. */
  delay?: number;
  /** A message, or a whole reply such as { Status: '-503' }, that is sent instead of the answer. */
  refuse?: string | Reply;
  /**
   * The connection breaks instead of an answer. With 'after' the operation is carried out before; with true it isn't,
   * unless `happens` says so.
   */
  break?: boolean | 'after';
  /** The answer is no JSON. */
  rubbish?: boolean;
  /**
   * Whether the operation is carried out. By default it is if the answer is only late or rubbish, and not if it is
   * refused.
   */
  happens?: boolean;
  /** How many calls go well before the disturbed ones. */
  skip?: number;
  /** How many calls are disturbed; 1 by default. */
  times?: number;
}

interface LogEntry {
  time: string;
  operation: string;
  path: string;
  token: string;
  /** The body as it came. */
  body: string;
  reply: Reply | undefined;
}
const LOG_LENGTH = 500;

interface Services {
  /** Puts everything back to how it was at the start. */
  reset: () => void;
  codeFor: (phone: string) => string | undefined;
  /** Puts so many more orders into somebody's cart, and as many declarations into a collector's list. */
  fillCart: (owner: string, length: number) => void;
  /** Marks a payment request as paid; false if there is none with this code. */
  payRequest: (code: string) => boolean;
}

/** Lets tests on this machine disturb the services and see what they were sent. */
export class Tester {
  private log: LogEntry[] = [];
  private disturbances: Disturbance[] = [];

  /** Gives the disturbance for this call, and counts it as used. */
  next(operation: string): Disturbance | undefined {
    const found = this.disturbances.find(each => each.operation === operation || each.operation === '*');
    if (found?.skip) {
      found.skip--;
      return undefined;
    }
    if (found?.times && --found.times <= 0) this.disturbances = this.disturbances.filter(each => each !== found);
    return found;
  }

  record(entry: LogEntry): void {
    this.log.push(entry);
    if (this.log.length > LOG_LENGTH) this.log.shift();
  }

  /**
   * POST /test with a disturbance, POST /test/reset, POST /test/cart with { owner, length }, POST /test/paid with the
   * code of a payment request, GET /test/log (?operation=), GET /test/code?phone=
   */
  listen(app: FastifyInstance, { reset, codeFor, fillCart, payRequest }: Services): void {
    app.register(
      async test => {
        test.addHook('onRequest', async ({ ip, headers: { host = '', origin = `http://${host}` } }, reply) => {
          const isNear = ['127.0.0.1', '::1', '::ffff:127.0.0.1'].includes(ip);
          // pages of other sites ask from this machine, too, and names of theirs may lead to it
          const isOwn = /^(127\.0\.0\.1|localhost)(:\d+)?$/.test(host) && origin === `http://${host}`;
          if (!isNear || !isOwn) return reply.code(404).send();
        });
        test.post<{ Body: string }>('/', ({ body }) => {
          this.disturbances.push({ times: 1, ...(JSON.parse(body) as Disturbance) });
          return { ok: true };
        });
        test.post('/reset', () => {
          reset();
          this.log = [];
          this.disturbances = [];
          return { ok: true };
        });
        test.post<{ Body: string }>('/cart', ({ body }) => {
          const { owner, length } = JSON.parse(body) as { owner: string; length: number };
          fillCart(owner, length);
          return { ok: true };
        });
        test.post<{ Body: string }>('/paid', ({ body }) => ({ ok: payRequest(body) }));
        test.get<{ Querystring: { operation?: string } }>('/log', ({ query: { operation } }) =>
          this.log.filter(entry => !operation || entry.operation === operation),
        );
        test.get<{ Querystring: { phone?: string } }>('/code', ({ query: { phone = '' } }) => ({
          code: codeFor(phone) ?? null,
        }));
      },
      { prefix: '/test' },
    );
  }
}
