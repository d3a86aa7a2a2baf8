/**
 * One operation: its address, the words of its body, and what sets it apart.
 * A word is a field that carries the argument of that name, as text. After the name may stand
 * - for a missing value: `?` the empty text, `#` 0 (also for what isn't a number), `%` 0 (an amount with dots is read),
 *   `~` 0 for the empty text, `^` "0" for the empty text or 0, `*` an empty list
 * - `!` the value is posted as it is, not as text; `-` the argument isn't posted at all
 * - `=x` a constant
 * `CpId` names the app to the service. `Sign=a+b` signs these values, `Sign=` none, and a bare `Sign` all arguments
 * that are posted.
 */
export type Row = readonly [address: `${Service}/${string}`, words: string, traits?: Traits];

export type Service = 'app' | 'claims' | 'pay' | 'ocr' | 'promotion' | 'social' | 'mobile';

interface Traits {
  /** The arguments in their order, where it isn't that of the fields. */
  args?: string;
  /** Values for arguments that are missing. */
  defaults?: Record<string, unknown>;
  /** Callers pass one record that holds the arguments by name. */
  record?: true;
  /** The field of the reply that the caller gets. */
  pick?: string;
  /** Without a reply the call fails. */
  must?: true;
  /** When the service refuses and the `pick` field is missing, the call fails with the service's words. */
  refuses?: true;
  /** Signed without the token. */
  tokenless?: true;
  /** Photos or documents come with the reply: on a slow line that takes minutes. */
  bringsFiles?: true;
  /**
   * `open` needs no token; nor does `quick`, which also has to be answered within a second. With `plain` the caller
   * deals with "no data" itself.
   */
  via?: 'quick' | 'open' | 'plain';
}

export type Text = string | number | boolean | readonly Text[];

/** What follows is how TypeScript reads a row. */
type Split<S extends string, Found extends string[] = []> = S extends `${infer Word} ${infer Rest}`
  ? Split<Rest, [...Found, ...Clean<Word>]>
  : [...Found, ...Clean<S>];
type Clean<W extends string> = W extends '' | '\n' ? [] : W extends `${infer Name}\n` ? [Name] : [W];

type Guard = '?' | '#' | '%' | '~' | '^' | '*';
type Bare<W extends string> = W extends `${infer Name}${'!' | '-'}`
  ? Bare<Name>
  : W extends `${infer Name}${Guard}`
    ? Name
    : W;
type ArgumentOf<W extends string> = W extends `${string}=${string}` | 'CpId' | 'CpId!' | 'Sign' ? never : Bare<W>;
type Value<W extends string> = W extends `${string}${'!' | '-'}`
  ? unknown
  : W extends `${string}${Guard}`
    ? Text | null | undefined
    : Text;

type Names<Words extends string[], Found extends string[] = []> = Words extends [
  infer W extends string,
  ...infer Rest extends string[],
]
  ? Names<Rest, [ArgumentOf<W>] extends [never] ? Found : [...Found, ArgumentOf<W>]>
  : Found;

/** The arguments by name. */
export type Arguments<R extends Row> = { [W in Split<R[1]>[number] as ArgumentOf<W>]: Value<W> };

/** The arguments in their order. */
export type Positions<R extends Row> = R[2] extends { record: true }
  ? [record: Arguments<R>]
  : InOrder<R[2] extends { args: infer Args extends string } ? Split<Args> : Names<Split<R[1]>>, Arguments<R>>;
type InOrder<Order extends string[], Values> = {
  [Place in keyof Order]: Order[Place] extends keyof Values ? Values[Order[Place]] : unknown;
};
