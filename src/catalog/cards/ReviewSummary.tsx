import { withCommas } from '../../text/withCommas';
import { TextAtom } from '../../ui/TextAtom';
import { ProductCardReviewNodeLayout } from './ProductCardReviewNodeLayout';

interface Props {
  /** As it is to be read: cards round it each in their own way. */
  score?: string | number | null;
  count?: number | null;
}

/** What buyers think of a product, in one line. */
export const ReviewSummary = ({ score, count }: Props) => (
  <ProductCardReviewNodeLayout
    reviewCountNode={
      <TextAtom color="#A5A6A8" fontSize={12} text={`후기 ${withCommas(count ?? 0)}`} />
    }
    reviewScoreNode={
      <TextAtom color="#18191B" fontSize={12} fontWeight="bold" text={score ?? ''} />
    }
  />
);
