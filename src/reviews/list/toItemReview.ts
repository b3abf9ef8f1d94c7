import type { ItemReview } from '../../net/records/ItemReview';

type CatalogReview = Omit<ItemReview, 'text' | 'optionsText' | 'bodySizeInfo' | 'categoryInfo'> & {
  remark?: string;
  optionsText?: string | string[];
  bodySizeInfo?: string | ItemReview['bodySizeInfo'];
  categoryInfo?: string | ItemReview['categoryInfo'];
};

function parsed<Value>(sent: string | Value | undefined): Value | undefined {
  if (typeof sent !== 'string') return sent;
  try {
    return sent ? JSON.parse(sent) : undefined;
  } catch {
    return undefined;
  }
}

/** The price service keeps reviews in a form of its own. */
export const toItemReview = ({ remark, ...sent }: CatalogReview): ItemReview => ({
  ...sent,
  text: remark ?? '',
  // The text of a list with one element.
  optionsText:
    typeof sent.optionsText === 'string' ? [sent.optionsText.slice(2, -2)] : sent.optionsText,
  bodySizeInfo: parsed(sent.bodySizeInfo),
  categoryInfo: parsed(sent.categoryInfo),
});
