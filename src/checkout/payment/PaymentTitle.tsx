/*
 * Renders one row of a radio group: a checkbox, the logo and name of a payment method and, on
 * request, a discount badge. The row keeps no state: a press calls `onPress`, and the checkmark
 * moves when the parent passes a new `isSelected`.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { RoundCheckbox } from '../../ui/inputs/RoundCheckbox';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';

/**
 * The keys are the values that `method` accepts, so a new entry here extends the prop type as
 * well. `as const` keeps the logo names as literal types instead of plain strings. `logoWidth`
 * overrides the width, because the logos have different proportions: 54 against 24.
 */
const paymentMethods = {
  card: { name: '브루멜', logo: 'LogoApp', logoWidth: 24 },
  'kakao-pay': { name: '카카오페이', logo: 'KakaoPay', logoWidth: 54 },
} as const;

interface Props {
  method: keyof typeof paymentMethods;
  /**
   * Feeds both the checkbox and `aria-checked`, so that screen readers announce the state that is
   * visible.
   */
  isSelected: boolean;
  onPress: () => void;
  hasDiscount?: boolean;
}

/** A payment method that can be selected. */
export function PaymentTitle({ method, isSelected, onPress, hasDiscount = false }: Props) {
  const { name, logo, logoWidth } = paymentMethods[method];
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={styles.row}
    >
      <RoundCheckbox checked={isSelected} size={20} />
      <ImageManager size={24} source={logo} style={[styles.logo, { width: logoWidth }]} />
      <BlackText fontSize={16} fontWeight="bold" text={name} />
      {hasDiscount && (
        <ImageManager alt="6% 할인" source="SixPercentDiscount" style={styles.badge} />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 52,
    flexDirection: 'row',
    // On narrow phones the badge doesn't fit beside the name.
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
  },
  logo: { borderRadius: 6 },
  badge: { width: 54, height: 20 },
});
