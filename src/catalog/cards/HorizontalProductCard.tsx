import type { ReactNode } from 'react';
import { withCommas } from '../../text/withCommas';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { priceLabel } from '../price/priceLabel';
import { SalePrice } from '../price/SalePrice';
import { HorizontalProductCardLayout } from './HorizontalProductCardLayout';

interface Props {
  title: string;
  imageNode: ReactNode;
  reviewNode: ReactNode;
  isCouponApplied: boolean;
  originalPrice: number;
  salePrice: number;
  totalOrderQuantity?: number | null;
  onPress?: () => void;
}

const minShownBuyers = 101;

/** A product card for lists with one column. */
export const HorizontalProductCard = ({
  title,
  isCouponApplied,
  originalPrice,
  salePrice,
  totalOrderQuantity,
  ...layoutProps
}: Props) => (
  <HorizontalProductCardLayout
    {...layoutProps}
    titleNode={
      <TextAtom color={ColorPalette.text} lineHeight={19} numberOfLines={2} text={title} />
    }
    priceNode={
      <SalePrice
        formerPriceProps={{ fontSize: 13 }}
        formerPrice={originalPrice}
        label={priceLabel({ couponApplied: isCouponApplied })}
        labelProps={{ color: ColorPalette.priceRed, fontSize: 14 }}
        amountProps={{ color: isCouponApplied ? '#18191B' : ColorPalette.priceRed }}
        price={salePrice}
      />
    }
    orderQuantityNode={
      (totalOrderQuantity ?? 0) >= minShownBuyers && (
        <TextAtom
          color="#7A7B7E"
          fontSize={12}
          text={`${withCommas(totalOrderQuantity ?? 0)}명 구매 완료`}
        />
      )
    }
  />
);
