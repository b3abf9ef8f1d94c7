/*
 * Lays out a card's price with `SalePrice`: the former price in a line of reserved height, and
 * below it the label and the price to pay, which don't wrap.
 */
import { ColorPalette } from '../../ui/ColorPalette';
import { couponPriceLabel } from './priceLabel';
import { SalePrice } from './SalePrice';
import type { useCardPrice } from './useCardPrice';

type Props = ReturnType<typeof useCardPrice> & { accessibilityLabel?: string };

/** The price block of a catalog card. */
export function ProductVariantGroups({
  accessibilityLabel,
  label,
  price,
  individualPurchasePrice,
}: Props) {
  // Accepts "3" and "3번째 상품" alike, since it removes the suffix before adding it again. Without a
  // card label it returns `undefined`, so `FormerPrice` falls back to its own text with the
  // amount.
  const getLabel = (part: string) =>
    accessibilityLabel && `${accessibilityLabel.replace('번째 상품', '')}번째 상품 ${part}`;
  return (
    <SalePrice
      formerPriceProps={{ accessibilityLabel: getLabel('가격') }}
      formerPrice={individualPurchasePrice}
      formerPriceHeight={17}
      label={label}
      labelProps={{
        accessibilityLabel: getLabel('할인율'),
        color: ColorPalette.dealRed,
        fontSize: label === couponPriceLabel ? 14 : 16,
      }}
      amountProps={{
        accessibilityLabel: getLabel('할인 가격'),
        color: '#18191B',
        numberOfLines: 1,
        style: { flexShrink: 1 },
      }}
      price={price}
      style={{ flexWrap: 'nowrap' }}
    />
  );
}
