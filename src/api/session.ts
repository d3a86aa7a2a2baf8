/** The user store says here who is signed in; each sign-in and sign-out begins another turn. */
export const session = { token: (): string => '', turn: 0 };

/** What was asked in an earlier turn is nobody's by now: neither its answer nor its failure ever arrives. */
export async function answerTo<T>(asked: Promise<T>): Promise<T> {
  const { turn } = session;
  try {
    return await asked;
  } finally {
    if (turn !== session.turn) await new Promise(() => {});
  }
}
