import { StyleSheet } from 'react-native';
import { won } from '../../text/won';
import { type ColoredTextProps, TextAtom } from '../../ui/text/TextAtom';
import { discountRateText } from './priceLabel';
import { savingOf } from './savingOf';

interface Props extends Omit<ColoredTextProps, 'text'> {
  formerPrice: number;
  price: number;
  /** The discount in whole percent, shown before the former price. */
  rate?: number;
  /** Set this for free products. Otherwise, a `price` of 0 means that the price is unknown. */
  isFree?: boolean;
}

/** The price without the offer, struck through. Renders nothing if the user saves nothing. */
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
