import { ColorPalette } from '../../ui/ColorPalette';
import { couponLabel } from './priceLabel';
import { SalePrice } from './SalePrice';
import type { useCardPrice } from './useCardPrice';

type Props = ReturnType<typeof useCardPrice> & { accessibilityLabel?: string };

/** The price that this buyer would pay, below that of a single purchase if it is lower. */
export function ProductVariantGroups({
  accessibilityLabel,
  label,
  price,
  individualPurchasePrice,
}: Props) {
  const labelled = (what: string) =>
    accessibilityLabel && `${accessibilityLabel.replace('번째 상품', '')}번째 상품 ${what}`;
  return (
    <SalePrice
      formerLook={{ accessibilityLabel: labelled('가격') }}
      formerPrice={individualPurchasePrice}
      formerRoom={17}
      label={label}
      labelLook={{
        accessibilityLabel: labelled('할인율'),
        color: ColorPalette.dealRed,
        fontSize: label === couponLabel ? 14 : 16,
      }}
      look={{
        accessibilityLabel: labelled('할인 가격'),
        color: '#18191B',
        numberOfLines: 1,
        style: { flexShrink: 1 },
      }}
      price={price}
      style={{ flexWrap: 'nowrap' }}
    />
  );
}
