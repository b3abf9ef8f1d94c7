import { type Member, onlyRecords } from '../net/onlyRecords';
import type { Answer } from '../net/service';
import { forThisSession } from './forThisSession';

/**
 * The records that an answer brings into a store, each with the `needed` members. Nothing when the request failed, when
 * the answer holds no list, or when somebody else has signed in meanwhile.
 */
export async function recordsOf<Entry extends object>(
  request: Promise<Answer<Entry[]> | undefined>,
  ...needed: Member<Entry>[]
): Promise<Entry[] | undefined> {
  const answer = await forThisSession(request);
  return answer?.status === 200 ? onlyRecords(answer.data, ...needed) : undefined;
}
