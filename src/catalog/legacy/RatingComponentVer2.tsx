import { GetRatingCount } from '../../ui/GetRatingCount';
import { ratingText } from '../../ui/ratingText';
import { ReviewSummary } from '../cards/ReviewSummary';

export function RatingComponentVer2({ item }: { item: Parameters<typeof GetRatingCount>[0] }) {
  const { getRating, getRatingCount } = GetRatingCount(item);
  return (
    getRatingCount > 0 && <ReviewSummary count={getRatingCount} score={ratingText(getRating)} />
  );
}
