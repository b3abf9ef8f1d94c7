/**
 * Checks the `status` in the body of a response, which may differ from the HTTP status.
 *
 * | status | endpoint                | means                                                              |
 * | ------ | ----------------------- | ------------------------------------------------------------------ |
 * | 200    | most                    | success                                                            |
 * | 2000   | some, e.g. cancellation | success                                                            |
 * | 2001   | sign-up                 | the user already has an account, and is signed in to it            |
 * |        | friend request          | both users are friends now, because both had sent a request        |
 * |        | restart of a team       | not restarted, for example because the team hasn't ended           |
 * |        | cancellation            | refused: the order has already arrived                             |
 * |        | address of an order     | refused: the address can't be changed any more                     |
 * |        | coupon for a photo      | refused: the user already has the coupon, or can't get it          |
 * | 2002   | sign-up                 | refused: the account has another birth date                        |
 * |        | cancellation, return    | refused: the refund differs from the amount that the user saw      |
 * |        | deletion of a review    | refused: the review no longer exists                               |
 */

import { type FieldPath, onlyRecords } from './onlyRecords';

const successStatuses = [200, 2000] as const;

export type Success<Body> = Body & { status: (typeof successStatuses)[number] };

/** Returns whether the status is 200 or 2000. For endpoints where no other status is a success. */
export const isSuccess = <Body extends { status?: number }>(
  response: Body | undefined,
): response is Success<Body> => successStatuses.some((success) => success === response?.status);

/**
 * Returns the response if it is a success, and throws otherwise. Use it in a query or list that shows the data. A
 * refusal has no data, which would look like an empty result. The exception shows the error state instead.
 */
export async function unwrap<Body extends { status?: number }>(
  request: Promise<Body | undefined>,
): Promise<Success<Body>> {
  const response = await request;
  if (!isSuccess(response)) throw new Error('The request failed or was refused.');
  return response;
}

/** Returns the records of a list. If a successful response contains no list, returns an empty one. */
export async function unwrapRecords<Entry extends object>(
  request: Promise<{ status?: number; data?: readonly Entry[] } | undefined>,
  ...requiredFields: FieldPath<Entry>[]
): Promise<Entry[]> {
  const { data } = await unwrap(request);
  const records = onlyRecords(data ?? [], ...requiredFields);
  if (!records) throw new Error('The response contains no list.');
  return records;
}
