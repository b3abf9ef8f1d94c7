/*
 * Draws one option as a full-width card with a radio ring, its name and its price. The component
 * has no state: `checked` and `soldOutOption` decide the colors and whether the card reacts to
 * presses, and a press is passed on to `handlePressOption`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { RadioRing } from '../../ui/inputs/RadioRing';
import { TextAtom } from '../../ui/text/TextAtom';
import { type OptionButtonProps, optionButtonStyles } from './DefaultOptionButton';
import { HarvestOptionLabel } from './HarvestOptionLabel';

interface Props extends OptionButtonProps {
  soldOutOption?: boolean;
  optionPrice?: number;
  /**
   * Rendered next to the `Touchable`, not inside it, so pressing it doesn't select the option.
   */
  comparison: ReactNode;
}

export function WithPriceOptionButton({
  optionName,
  checked,
  soldOutOption = false,
  optionPrice,
  handlePressOption,
  comparison,
  labelType,
}: Props) {
  // A sold-out option may have the price 0, which isn't shown.
  const hasPrice = soldOutOption ? Boolean(optionPrice) : optionPrice !== undefined;
  // Joins the parts that apply. A sold-out option at 1900 reads `1,900원 · 품절`, one at 0 reads
  // `품절`, and an available option without a price gives an empty string, so the line is left out.
  // An available option at 0 does show its price.
  const priceText = [hasPrice && won(optionPrice!), soldOutOption && '품절']
    .filter(Boolean)
    .join(' · ');
  // The selected option needs more contrast.
  const soldOutColor = checked ? ColorPalette.gray60 : ColorPalette.border;
  // Sold out overrides the normal color of both the name and the price. A card can be checked and
  // sold out at once, since an option may sell out after it was chosen.
  const getColor = (defaultColor: string) => (soldOutOption ? soldOutColor : defaultColor);
  return (
    <View
      style={[styles.card, checked ? optionButtonStyles.selected : optionButtonStyles.unselected]}
    >
      <Touchable
        accessibilityRole="radio"
        aria-checked={checked}
        disabled={soldOutOption}
        onPress={handlePressOption}
        style={styles.choice}
      >
        <RadioRing
          color={checked ? ColorPalette.priceRed : ColorPalette.gray30}
          isSelected={checked}
        />
        <View style={styles.texts}>
          <HarvestOptionLabel type={labelType} />
          <TextAtom
            color={getColor(ColorPalette.ink)}
            lineHeight={20}
            numberOfLines={2}
            text={optionName}
          />
          {priceText !== '' && (
            <TextAtom
              color={getColor(ColorPalette.priceRed)}
              fontSize={16}
              fontWeight="bold"
              text={priceText}
            />
          )}
        </View>
      </Touchable>
      {comparison}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', borderRadius: 8 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, padding: 12 },
  texts: { flex: 1, gap: 2 },
});
