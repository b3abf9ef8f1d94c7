import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';
import { FormerPrice } from '../price/FormerPrice';
import { HorizontalProductCardLayout } from './HorizontalProductCardLayout';

interface Props {
  title: string;
  imageNode: ReactNode;
  reviewNode: ReactNode;
  isCouponApplied: boolean;
  /** Won. */
  originalPrice: number;
  salePrice: number;
  totalOrderQuantity?: number | null;
  onPress?: () => void;
}

/** From how many buyers on their number is worth a line. */
const manyBuyers = 101;

/** A product that fills a whole row. */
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
      <View>
        <FormerPrice fontSize={13} formerPrice={originalPrice} price={salePrice} />
        <View style={styles.sale}>
          {isCouponApplied && (
            <TextAtom color={ColorPalette.priceRed} fontWeight="bold" text="쿠폰가" />
          )}
          <TextAtom
            color={isCouponApplied ? '#18191B' : ColorPalette.priceRed}
            fontSize={16}
            fontWeight="bold"
            text={won(salePrice)}
          />
        </View>
      </View>
    }
    orderQuantityNode={
      (totalOrderQuantity ?? 0) >= manyBuyers && (
        <TextAtom
          color="#7A7B7E"
          fontSize={12}
          text={`${withCommas(totalOrderQuantity ?? 0)}명 구매 완료`}
        />
      )
    }
  />
);

const styles = StyleSheet.create({
  sale: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
