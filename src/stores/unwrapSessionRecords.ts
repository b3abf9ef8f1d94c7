import { type FieldPath, onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { ifSameSession } from './sync/ifSameSession';

/** Returns `undefined` if the request has failed or another user has signed in. */
export async function unwrapSessionRecords<Entry extends object>(
  request: Promise<ServiceResponse<Entry[]> | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[] | undefined> {
  const response = await ifSameSession(request);
  return response?.status === 200 ? onlyRecords(response.data, ...requiredFields) : undefined;
}
