import { type FieldPath, onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { ifSameSession } from './sync/ifSameSession';

/**
 * The records that an answer brings into a store, each with the `needed` members. Nothing when the request failed, when
 * the answer holds no list, or when somebody else has signed in meanwhile.
 */
export async function recordsOf<Entry extends object>(
  request: Promise<ServiceResponse<Entry[]> | undefined>,
  ...needed: FieldPath<Entry>[]
): Promise<Entry[] | undefined> {
  const answer = await ifSameSession(request);
  return answer?.status === 200 ? onlyRecords(answer.data, ...needed) : undefined;
}
