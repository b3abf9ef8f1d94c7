import { type FieldPath, onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { ifSameSession } from './sync/ifSameSession';

/** Returns the valid records, or `undefined` if the request has failed or the session has changed. */
export async function recordsIfSameSession<Entry extends object>(
  request: Promise<ServiceResponse<Entry[]> | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[] | undefined> {
  const response = await ifSameSession(request);
  return response?.status === 200 ? onlyRecords(response.data, ...requiredFields) : undefined;
}
