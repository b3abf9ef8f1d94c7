import { onlyRecords } from '../../net/onlyRecords';
import type { ItemReview } from '../../net/records/ItemReview';

const pageSize = 24;

/**
 * Returns a page of a list that is loaded by offset. Only an empty page ends the list, because more pages can follow a
 * short page.
 */
export const toOffsetPage = (reviews: readonly ItemReview[] | undefined, start: number) => ({
  items: onlyRecords(reviews, '_id') ?? [],
  next: reviews?.length ? start + pageSize : undefined,
});
