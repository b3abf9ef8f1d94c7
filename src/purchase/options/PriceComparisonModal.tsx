/*
 * Shows a modal with the selected option, its delivery cost, the saving in percent and one row for
 * each shop, cheapest first. It computes only the order of the rows and the percentage. The price,
 * the saving and the list come from the caller and have to describe the same option.
 */
import { StyleSheet, View } from 'react-native';
import { discountRateText } from '../../catalog/price/priceLabel';
import { RemotePicture } from '../../platform/RemotePicture';
import { remoteAreaNote } from '../../text/freeShippingTag';
import { won } from '../../text/won';
import { MainButton } from '../../ui/buttons/MainButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';
import { TextAtom } from '../../ui/text/TextAtom';

/**
 * One shop's offer. `platform` is an id, which is translated to a name for display.
 */
export interface PlatformPrice {
  platform: string;
  lowestTotalPrice: number;
}

export interface PriceComparisonModalProps {
  /**
   * The modal is always passed as visible, so the caller has to stop rendering it here.
   */
  onClose: () => void;
  priceComparisons: PlatformPrice[];
  /**
   * Together with `saving`, this gives the rate in the banner. Their sum is the cheapest other
   * shop's price and must not be 0, because it is the divisor.
   */
  optionPrice: number;
  /** Surcharge for remote areas, if the delivery address is in one. */
  shippingFee?: number;
  /** Whether to mention that remote areas may cost more. */
  canCostMore?: boolean;
  /** Difference from the price of the cheapest other shop. */
  saving: number;
  optionText: string;
  itemTitle?: string;
  itemImageUrl?: string;
}

/**
 * Exported so that the calculation of the saving and the highlighted row agree on which entry is
 * our own.
 */
export const ownPlatform = 'zumivo';
/**
 * Display names by platform id. An id that is not listed, including our own, is shown as it is.
 */
const shops: Record<string, string> = { naver: '네이버', coupang: '쿠팡', danawa: '다나와' };

export function PriceComparisonModal({
  onClose,
  priceComparisons,
  optionPrice,
  shippingFee,
  canCostMore = false,
  saving,
  optionText,
  itemTitle,
  itemImageUrl,
}: PriceComparisonModalProps) {
  // Sorts a copy, because `sort` changes the array in place and this one belongs to the caller.
  const rows = [...priceComparisons].sort((a, b) => a.lowestTotalPrice - b.lowestTotalPrice);
  // A fee of 0 or `undefined` reads as free delivery, with the note on remote areas if
  // `canCostMore` is set. The banner's rate is relative to the other shop's price: a saving of
  // 2,000 on a price of 10,000 gives 2,000 / 12,000, which rounds to 17.
  return (
    <CenteredModal hasCloseButton name="가격비교" onClose={onClose} visible width={335}>
      {(close) => (
        <View style={styles.card}>
          <Heading text="가격비교" />
          <View style={styles.product}>
            <RemotePicture style={styles.picture} uri={resize(itemImageUrl, 160)} />
            <View style={styles.texts}>
              <GrayText fontSize={12} text="선택 옵션" />
              <BlackText numberOfLines={2} text={itemTitle} />
              <GrayText fontSize={13} numberOfLines={2} text={optionText} />
              <View style={styles.price}>
                <GrayText
                  fontSize={12}
                  text={
                    shippingFee
                      ? `배송비 ${won(shippingFee)} 별도 `
                      : `무료배송${canCostMore ? remoteAreaNote : ''} `
                  }
                />
                <TextAtom
                  color={ColorPalette.priceRed}
                  fontSize={18}
                  fontWeight="bold"
                  text={won(optionPrice)}
                />
              </View>
            </View>
          </View>
          <View style={styles.banner}>
            <TextAtom
              color={ColorPalette.priceRed}
              fontWeight="bold"
              text={`타사 대비 ${discountRateText(Math.round((saving / (optionPrice + saving)) * 100))} 더 저렴해요`}
            />
          </View>
          {rows.map(({ platform, lowestTotalPrice }) => {
            // Our own row gets the label for the selected option, a red price and a darker border.
            // The other rows are labelled as the same option.
            const isOwnShop = platform === ownPlatform;
            // The platform is also the React key, so it must be unique within the list.
            return (
              <View key={platform} style={[styles.row, isOwnShop && styles.ours]}>
                <TextAtom
                  color={ColorPalette.priceRed}
                  fontWeight="bold"
                  text={shops[platform] ?? platform}
                />
                <View style={styles.amount}>
                  <GrayText fontSize={11} text={isOwnShop ? '선택 옵션' : '동일 옵션'} />
                  <BlackText
                    color={isOwnShop ? ColorPalette.priceRed : undefined}
                    fontWeight="bold"
                    text={won(lowestTotalPrice)}
                  />
                </View>
              </View>
            );
          })}
          <MainButton onPress={() => close()} text="확인" />
        </View>
      )}
    </CenteredModal>
  );
}

/**
 * `ours` changes only the border colour and has to follow `row` in the style array to take effect.
 * In `price`, wrapping lets the amount move to the next line if the delivery text is long.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 16 },
  product: { flexDirection: 'row', gap: 12 },
  picture: { width: 80, height: 80, borderRadius: 8 },
  texts: { flex: 1, gap: 2 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  banner: {
    alignItems: 'center',
    padding: 10,
    borderRadius: 8,
    backgroundColor: ColorPalette.blush,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 12,
    borderWidth: 1,
    borderColor: ColorPalette.gray10,
    borderRadius: 8,
  },
  ours: { borderColor: ColorPalette.gray50 },
  amount: { alignItems: 'flex-end', gap: 2 },
});
