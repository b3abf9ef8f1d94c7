import { type FieldPath, onlyRecords } from './onlyRecords';

/** Some services return 2000 instead of 200. */
const successStatuses = [200, 2000] as const;

export type Success<Body> = Body & { status: (typeof successStatuses)[number] };

/** For requests whose backend has no other success codes. */
export const isSuccess = <Body extends { status?: number }>(
  response: Body | undefined,
): response is Success<Body> => successStatuses.some((success) => success === response?.status);

/**
 * Returns the response if it is a success, and throws otherwise. Use it in a query or list that shows the data: a
 * refusal has no data and would read as "none", but an exception shows the error state.
 */
export async function unwrap<Body extends { status?: number }>(
  request: Promise<Body | undefined>,
): Promise<Success<Body>> {
  const response = await request;
  if (!isSuccess(response)) throw new Error('The request failed or was refused.');
  return response;
}

/** Returns the records of a list. In a success a missing list is an empty one. */
export async function unwrapRecords<Entry extends object>(
  request: Promise<{ status?: number; data?: readonly Entry[] } | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[]> {
  const { data } = await unwrap(request);
  const records = onlyRecords(data ?? [], ...requiredFields);
  if (!records) throw new Error('The response contains no list.');
  return records;
}
