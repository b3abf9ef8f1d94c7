import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { RemotePicture } from '../../platform/RemotePicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { couponValue } from '../describeCoupon';
import { getPriceWithCoupon, minOrderText } from './getPriceWithCoupon';
import { useCouponOffer } from './useCouponOffer';

interface Props {
  item: ItemCouponOffer;
  isFrom: string;
}

/** A seller's limited coupon with a high discount, as a tile. */
export const HighDiscountRateCouponItemComponent = observer(
  function HighDiscountRateCouponItemComponent({ item, isFrom }: Props) {
    const { claim, isClaiming, isReceived, openProduct } = useCouponOffer(item, isFrom);
    const width = useZumivoWindowDimensions().width * 0.33;
    const { itemTitle, mainImageUris, couponInfo, teamPurchasePrice = 0 } = item;
    const price = getPriceWithCoupon(item);
    const text = isReceived ? '사용하러 가기' : `${couponValue(couponInfo)} 쿠폰`;
    return (
      <View style={[styles.tile, { width, marginRight: width / 12 }]}>
        <Touchable onPress={openProduct} style={styles.product}>
          <RemotePicture style={{ width, height: width }} uri={resize(mainImageUris?.[0], 360)} />
          <View style={styles.texts}>
            <BlackText lineHeight={18} numberOfLines={2} style={styles.title} text={itemTitle} />
            {price === undefined ? (
              <>
                <SalePrice amountProps={{ fontSize: 13 }} price={teamPurchasePrice} />
                <TextAtom color={ColorPalette.gray60} fontSize={12} text={minOrderText(item)} />
              </>
            ) : (
              <SalePrice
                label={priceLabel({ couponApplied: true })}
                amountProps={{ color: ColorPalette.red, fontSize: 13 }}
                price={price}
              />
            )}
          </View>
        </Touchable>
        <Touchable
          accessibilityLabel={`${text}, ${itemTitle}`}
          aria-busy={isClaiming}
          hitSlop={4}
          onPress={isReceived ? openProduct : claim}
          style={[styles.button, isReceived && styles.claimed]}
        >
          <TextAtom
            color={isReceived ? ColorPalette.red : ColorPalette.white}
            fontSize={13}
            fontWeight="bold"
            text={text}
          />
        </Touchable>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  tile: {
    marginVertical: 8,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: ColorPalette.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
  },
  product: { flexGrow: 1 },
  texts: { gap: 4, padding: 8 },
  title: { height: 36 },
  button: {
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    margin: 8,
    marginTop: 0,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: ColorPalette.red,
    backgroundColor: ColorPalette.red,
  },
  claimed: { backgroundColor: ColorPalette.white },
});
