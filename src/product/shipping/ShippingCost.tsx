import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { GrayText } from '../../ui/GrayText';
import { RedText } from '../../ui/RedText';

interface Props {
  /** What the parcel costs at the buyer's address; nothing as long as that isn't known. */
  fee?: number;
  isSmall?: boolean;
}

/** Delivery is called free only to whom it is. */
export function ShippingCost({ fee, isSmall = false }: Props) {
  const cost = fee ? `배송비 ${won(fee)}` : '모든 상품 무료배송';
  return (
    <View style={styles.line}>
      {isSmall ? (
        <GrayText dark fontSize={12} text={cost} />
      ) : (
        <RedText fontWeight="500" lineHeight={20} text={cost} />
      )}
      {fee !== 0 && (
        <GrayText dark fontSize={12} text={fee ? '(제주·도서산간)' : '(제주·도서산간 추가)'} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
});
