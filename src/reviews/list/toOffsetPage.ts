import { onlyRecords } from '../../net/onlyRecords';
import type { ItemReview } from '../../net/records/ItemReview';

const pageSize = 24;

/** A page of the lists that count in steps; a short one does not end them, an empty one does. */
export const toOffsetPage = (reviews: readonly ItemReview[] | undefined, start: number) => ({
  items: onlyRecords(reviews, '_id') ?? [],
  next: reviews?.length ? start + pageSize : undefined,
});
