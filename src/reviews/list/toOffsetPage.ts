import { onlyRecords } from '../../net/onlyRecords';
import type { ItemReview } from '../../net/records/ItemReview';

const pageSize = 24;

/** Only an empty page ends the list, because the backend can return short pages. */
export const toOffsetPage = (reviews: readonly ItemReview[] | undefined, start: number) => ({
  items: onlyRecords(reviews, '_id') ?? [],
  next: reviews?.length ? start + pageSize : undefined,
});
