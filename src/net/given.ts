import { type Member, onlyRecords } from './onlyRecords';

/** Some services say 2000. */
const successes = [200, 2000] as const;

/** An answer that is no refusal. */
export type Given<Reply> = Reply & { status: (typeof successes)[number] };

/** For every request whose backend names no code of its own. */
export const isGiven = <Reply extends { status?: number }>(
  answer: Reply | undefined,
): answer is Given<Reply> => successes.some((success) => success === answer?.status);

/**
 * The answer to who wants to show what it holds. A refusal holds nothing and would read as "none": it throws, as no answer
 * does, and the list or query that loads says that it has failed.
 */
export async function given<Reply extends { status?: number }>(
  request: Promise<Reply | undefined>,
): Promise<Given<Reply>> {
  const answer = await request;
  if (!isGiven(answer)) throw new Error('The backend gave nothing.');
  return answer;
}

/** The records of a list. Who has none to give may leave out the list. */
export async function givenRecords<Entry extends object>(
  request: Promise<{ status?: number; data?: readonly Entry[] } | undefined>,
  ...needed: Member<Entry>[]
): Promise<Entry[]> {
  const { data } = await given(request);
  const records = onlyRecords(data ?? [], ...needed);
  if (!records) throw new Error('The backend gave no list.');
  return records;
}
