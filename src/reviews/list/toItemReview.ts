import type { ItemReview } from '../../net/records/ItemReview';

type CatalogReview = Omit<ItemReview, 'text' | 'optionsText' | 'bodySizeInfo' | 'categoryInfo'> & {
  remark?: string;
  optionsText?: string | string[];
  bodySizeInfo?: string | ItemReview['bodySizeInfo'];
  categoryInfo?: string | ItemReview['categoryInfo'];
};

function parseIfText<Value>(value: string | Value | undefined): Value | undefined {
  if (typeof value !== 'string') return value;
  try {
    return value ? JSON.parse(value) : undefined;
  } catch {
    return undefined;
  }
}

/** Converts a review from the catalog endpoints, which have their own format. */
export const toItemReview = ({ remark, ...catalogReview }: CatalogReview): ItemReview => ({
  ...catalogReview,
  text: remark ?? '',
  // The backend may send this list as text, for example "['빨강']".
  optionsText:
    typeof catalogReview.optionsText === 'string'
      ? [catalogReview.optionsText.slice(2, -2)]
      : catalogReview.optionsText,
  bodySizeInfo: parseIfText(catalogReview.bodySizeInfo),
  categoryInfo: parseIfText(catalogReview.categoryInfo),
});
