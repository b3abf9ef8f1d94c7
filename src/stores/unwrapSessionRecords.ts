import { type FieldPath, onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { ifSameSession } from './sync/ifSameSession';

/**
 * Returns the records of a response that have all `requiredFields`. Returns `undefined` if the request has failed, was
 * refused or returned no list. Also returns `undefined` if another user has signed in since the call.
 */
export async function unwrapSessionRecords<Entry extends object>(
  request: Promise<ServiceResponse<Entry[]> | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[] | undefined> {
  const response = await ifSameSession(request);
  return response?.status === 200 ? onlyRecords(response.data, ...requiredFields) : undefined;
}
