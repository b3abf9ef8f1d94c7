import { GetRatingCount } from '../../ui/text/GetRatingCount';
import { ratingText } from '../../ui/text/ratingText';
import { ReviewSummary } from '../cards/ReviewSummary';

export function RatingComponentVer2({ item }: { item: Parameters<typeof GetRatingCount>[0] }) {
  const { getRating, getRatingCount } = GetRatingCount(item);
  return (
    getRatingCount > 0 && <ReviewSummary count={getRatingCount} score={ratingText(getRating)} />
  );
}
