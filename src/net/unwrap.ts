import { type FieldPath, onlyRecords } from './onlyRecords';

/** Some services say 2000. */
const successStatuses = [200, 2000] as const;

/** An answer that is no refusal. */
export type Success<Body> = Body & { status: (typeof successStatuses)[number] };

/** For every request whose backend names no code of its own. */
export const isSuccess = <Body extends { status?: number }>(
  response: Body | undefined,
): response is Success<Body> => successStatuses.some((success) => success === response?.status);

/**
 * The answer to who wants to show what it holds. A refusal holds nothing and would read as "none": it throws, as no answer
 * does, and the list or query that loads says that it has failed.
 */
export async function unwrap<Body extends { status?: number }>(
  request: Promise<Body | undefined>,
): Promise<Success<Body>> {
  const response = await request;
  if (!isSuccess(response)) throw new Error('The backend gave nothing.');
  return response;
}

/** The records of a list. Who has none to give may leave out the list. */
export async function unwrapRecords<Entry extends object>(
  request: Promise<{ status?: number; data?: readonly Entry[] } | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[]> {
  const { data } = await unwrap(request);
  const records = onlyRecords(data ?? [], ...requiredFields);
  if (!records) throw new Error('The backend gave no list.');
  return records;
}
