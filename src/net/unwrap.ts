/**
 * Checks the `status` in the body of a response, which may differ from the HTTP status. 200 and 2000 mean success. The
 * meaning of 2001 and 2002 depends on the endpoint:
 * - sign-up: 2001 (the account exists already), 2002 (wrong birth date)
 * - friend request: 2001 (both users are friends now)
 * - restart of a team: 2001 (the team is already running)
 * - cancellation: 2001 (the order has arrived or is already refunded), 2002 (the refund has changed)
 * - return: 2002 (the refund has changed)
 * - address of an order: 2001 (refused)
 * - coupon for a photo: 2001 (refused)
 * - coupon from a friend: 2001 (expired)
 * - deletion of a review: 2002 (deleted already)
 */

import { type FieldPath, onlyRecords } from './onlyRecords';

const successStatuses = [200, 2000] as const;

export type Success<Body> = Body & { status: (typeof successStatuses)[number] };

export const isSuccess = <Body extends { status?: number }>(
  response: Body | undefined,
): response is Success<Body> => successStatuses.some((success) => success === response?.status);

/**
 * Returns a successful response. Throws an error for any other response, so that a refusal doesn't look like an empty
 * result.
 */
export async function unwrap<Body extends { status?: number }>(
  request: Promise<Body | undefined>,
): Promise<Success<Body>> {
  const response = await request;
  if (!isSuccess(response)) throw new Error('The request failed or was refused.');
  return response;
}

/** Like `unwrap`, for a list of records. Returns an empty list if the response has no `data`. */
export async function unwrapRecords<Entry extends object>(
  request: Promise<{ status?: number; data?: readonly Entry[] } | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[]> {
  const { data } = await unwrap(request);
  const records = onlyRecords(data ?? [], ...requiredFields);
  if (!records) throw new Error('The response contains no list.');
  return records;
}
