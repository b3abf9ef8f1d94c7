/*
 * Renders the shipping cost as a line that can wrap: the fee, or a free-shipping text if the fee
 * is 0, followed by a remote-area note where one applies.
 */
import { StyleSheet, View } from 'react-native';
import { remoteAreaNote } from '../../text/freeShippingTag';
import { won } from '../../text/won';
import { GrayText } from '../../ui/text/GrayText';
import { RedText } from '../../ui/text/RedText';

interface Props {
  /** Surcharge for the user's address, in won. 0 outside remote areas. */
  fee: number;
  /** Whether to mention that remote areas may cost more. */
  canCostMore?: boolean;
  /**
   * Uses small gray text at the end of the line instead of red text at its start.
   */
  isSmall?: boolean;
}

/**
 * A `fee` of 3000 shows the amount and the region note, whatever `canCostMore` is. With 0, a note
 * appears only if `canCostMore` is true.
 */
export function ShippingCost({ fee, canCostMore = false, isSmall = false }: Props) {
  const costText = fee ? `배송비 ${won(fee)}` : '모든 상품 무료배송';
  return (
    <View style={[styles.line, isSmall && styles.atEnd]}>
      {isSmall ? (
        <GrayText dark fontSize={12} text={costText} />
      ) : (
        <RedText fontWeight="500" lineHeight={20} text={costText} />
      )}
      {(fee > 0 || canCostMore) && (
        <GrayText dark fontSize={12} text={fee ? '(제주·도서산간)' : remoteAreaNote} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  atEnd: { justifyContent: 'flex-end' },
});
