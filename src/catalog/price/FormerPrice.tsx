import { StyleSheet } from 'react-native';
import { won } from '../../text/won';
import { type ColoredTextProps, TextAtom } from '../../ui/TextAtom';
import { discountRateText } from './priceLabel';
import { savingOf } from './savingOf';

interface Props extends Omit<ColoredTextProps, 'text'> {
  /** Won. */
  formerPrice: number;
  price: number;
  /** Whole percent by which it was low already. */
  rate?: number;
  /** It costs nothing now. */
  isFree?: boolean;
}

/** What a product costs without the offer, struck through. A price that is not higher shows no saving, and no line. */
export const FormerPrice = ({
  formerPrice,
  price,
  rate = 0,
  isFree = false,
  accessibilityLabel = `정가 ${won(formerPrice)}`,
  style,
  ...textProps
}: Props) =>
  (isFree ? formerPrice : savingOf(price, formerPrice)) > 0 ? (
    <TextAtom
      accessibilityLabel={accessibilityLabel}
      color="#A5A6A8"
      {...textProps}
      style={[styles.struck, style]}
      text={(rate > 0 ? `${discountRateText(rate)} ` : '') + won(formerPrice)}
    />
  ) : null;

const styles = StyleSheet.create({ struck: { textDecorationLine: 'line-through' } });
