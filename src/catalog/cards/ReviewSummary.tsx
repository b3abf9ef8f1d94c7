/*
 * Renders a product's review count and score as two small texts and leaves their arrangement to
 * the layout component. A null count is shown as 0, whereas a null score becomes an empty text.
 */
import { withCommas } from '../../text/withCommas';
import { TextAtom } from '../../ui/text/TextAtom';
import { ProductCardReviewNodeLayout } from './ProductCardReviewNodeLayout';

interface Props {
  /** Already rounded. */
  score?: string | number | null;
  count?: number | null;
}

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
