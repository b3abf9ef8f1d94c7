import { type FieldPath, onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { ifSameSession } from './sync/ifSameSession';

/**
 * The records that an answer brings into a store, each with the `requiredFields` members. Nothing when the request failed,
 * when the answer holds no list, or when somebody else has signed in meanwhile.
 */
export async function unwrapSessionRecords<Entry extends object>(
  request: Promise<ServiceResponse<Entry[]> | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[] | undefined> {
  const response = await ifSameSession(request);
  return response?.status === 200 ? onlyRecords(response.data, ...requiredFields) : undefined;
}
