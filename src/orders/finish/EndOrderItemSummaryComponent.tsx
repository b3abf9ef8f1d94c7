/*
 * Shows an order's product, address, shipping fee and paid amount as a small table. The whole box
 * is one touch target, so a press on any row triggers the same action.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';

interface Props {
  mainText?: string;
  /** The delivery address. */
  text1?: string;
  /**
   * Missing, zero or negative fees are displayed as free. The fee is for display and isn't added
   * to the price here: with 19,000 for the goods and 2,500 for shipping, the caller passes 21,500
   * as the price.
   */
  shippingFee?: number;
  /** The amount paid, after all discounts. */
  price: number;
  onPress: () => void;
}

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <BlackText fontWeight="bold" style={styles.label} text={label} />
    <View style={styles.value}>{children}</View>
  </View>
);

export const EndOrderItemSummaryComponent = ({
  mainText = '',
  text1 = '',
  shippingFee = 0,
  price,
  onPress,
}: Props) => (
  <Touchable onPress={onPress} style={styles.box}>
    <Row label="상품 정보">
      <BlackText lineHeight={20} text={mainText} />
    </Row>
    <Row label="배송지">
      <BlackText lineHeight={20} text={text1} />
    </Row>
    <Row label="배송비">
      <BlackText text={shippingFee > 0 ? won(shippingFee) : '무료'} />
    </Row>
    <Row label="결제 금액">
      <BlackText fontWeight="bold" text={won(price)} />
    </Row>
  </Touchable>
);

/**
 * The fixed share for labels lines up the values of the rows in one column.
 */
const styles = StyleSheet.create({
  box: { marginHorizontal: 16, borderWidth: 1, borderColor: ColorPalette.line, borderRadius: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
  },
  label: { width: '30%' },
  value: { flex: 1 },
});
