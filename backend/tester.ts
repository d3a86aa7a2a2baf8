import type { Reply } from './state.ts';

/** How the next calls of an operation are to go wrong. */
export interface Disturbance {
  /** The last piece of the operation's address, or "*" for every one. */
  operation: string;
  /** Milliseconds until the reply is sent; the operation itself is carried out at once. */
  delay?: number;
  /** A message, or a whole reply of one's own, in place of the answer; nothing is carried out. */
  refuse?: string | Reply;
  /** The connection breaks before the operation is carried out, or after it, so that only the reply is lost. */
  break?: boolean | 'after';
  /** The answer is no JSON. */
  rubbish?: boolean;
  /** How many calls it lasts, 1 when not given. */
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

export class Tester {
  log: LogEntry[] = [];
  private disturbances: Disturbance[] = [];

  disturb(disturbance: Disturbance): void {
    this.disturbances.push({ times: 1, ...disturbance });
  }

  /** What disturbs this call; it counts as used. */
  next(operation: string): Disturbance | undefined {
    const found = this.disturbances.find(each => each.operation === operation || each.operation === '*');
    if (found?.times && --found.times <= 0) this.disturbances = this.disturbances.filter(each => each !== found);
    return found;
  }

  record(entry: LogEntry): void {
    this.log.push(entry);
    if (this.log.length > LOG_LENGTH) this.log.shift();
  }

  reset(): void {
    this.log = [];
    this.disturbances = [];
  }
}
