/*
 * Draws a sign-up offer in the shape of a product card, with a badge, a crossed-out former price
 * and a price of zero. It holds no state: a press hands the offer's type to the parent through two
 * callbacks, and the parent shows the matching sheet.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { ProductLayout } from '../catalog/cards/ProductLayout';
import { FormerPrice } from '../catalog/price/FormerPrice';
import { discountRateText } from '../catalog/price/priceLabel';
import { RemotePicture } from '../platform/RemotePicture';
import { Touchable } from '../ui/buttons/Touchable';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { RedText } from '../ui/text/RedText';
import { TextAtom } from '../ui/text/TextAtom';

export interface SignupLureItem {
  /** Cell index in the product grid. */
  index: number;
  /**
   * Required in practice as well as by type: with an empty image or title the card renders
   * nothing.
   */
  itemImage: string;
  itemTitle: string;
  /**
   * A missing value is passed to `FormerPrice` as 0.
   */
  previousPrice?: number;
  /** In percent. */
  discountRate?: number;
  /** The type of the sign-up sheet that the offer opens. */
  type: string;
}

interface Props {
  data: SignupLureItem;
  /**
   * The parent owns the sheet's visibility and type; this card only ever asks to open it.
   */
  setShowModal: (isShown: boolean) => void;
  setModalType: (type: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** A sign-up offer that looks like a product card. */
export function SignupLureCard({ data, setShowModal, setModalType, style }: Props) {
  const { itemImage, itemTitle, previousPrice, discountRate, type } = data;
  // The offers come from backend data, so incomplete ones are skipped here instead of leaving a
  // card with gaps.
  if (!itemImage || !itemTitle) return null;
  const handlePress = () => {
    setShowModal(true);
    setModalType(type);
  };
  // The price is 0 for every offer, whatever its data says. `||` turns both a missing rate and a
  // rate of 0 into 100 percent, while a rate of 90 is shown as it is.
  return (
    <Touchable onPress={handlePress} style={style}>
      <ProductLayout
        badgeNode={
          <View style={styles.tag}>
            <TextAtom color="#2F6BFF" fontSize={11} fontWeight="bold" text="한정 이벤트" />
          </View>
        }
        imageNode={<RemotePicture style={styles.picture} uri={resize(itemImage, 360)} />}
        priceNode={
          <>
            <FormerPrice color="#9E9E9E" formerPrice={previousPrice ?? 0} isFree price={0} />
            <View style={styles.row}>
              <RedText
                fontSize={16}
                fontWeight="bold"
                text={discountRateText(discountRate || 100)}
              />
              <BlackText fontSize={16} fontWeight="bold" text="0원" />
            </View>
          </>
        }
        titleNode={<BlackText lineHeight={17} numberOfLines={2} text={itemTitle} />}
      />
    </Touchable>
  );
}

/**
 * The aspect ratio reserves a square at full cell width, so the card keeps its height while the
 * remote picture loads.
 */
const styles = StyleSheet.create({
  picture: {
    width: '100%',
    aspectRatio: 1,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: '#E8E9EB',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    backgroundColor: '#EAF0FF',
  },
});
