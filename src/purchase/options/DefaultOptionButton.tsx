/*
 * Draws one option as a chip that acts as a radio button, with an optional label above the name.
 * It keeps no state: the parent passes `checked` and handles the press.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { HarvestOptionLabel } from './HarvestOptionLabel';

export interface OptionButtonProps {
  optionName: string;
  checked: boolean;
  /**
   * Takes no arguments, so the caller must already have bound the group and the position.
   */
  handlePressOption: () => void;
  labelType?: 'basic' | 'event';
}

/**
 * Both states have a border of the same width, so selecting an option changes colours without
 * moving the layout.
 */
export const optionButtonStyles = StyleSheet.create({
  unselected: { borderWidth: 1, borderColor: '#EEEFF3', backgroundColor: ColorPalette.white },
  selected: {
    borderWidth: 1,
    borderColor: ColorPalette.priceRed,
    backgroundColor: ColorPalette.blush,
  },
});

/** Shows the option's name, but no price. */
export const DefaultOptionButton = ({
  optionName,
  checked,
  handlePressOption,
  labelType,
}: OptionButtonProps) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={checked}
    onPress={handlePressOption}
    style={[styles.chip, checked ? optionButtonStyles.selected : optionButtonStyles.unselected]}
  >
    <HarvestOptionLabel type={labelType} />
    <TextAtom color={checked ? ColorPalette.priceRed : ColorPalette.ink} text={optionName} />
  </Touchable>
);

/**
 * The minimum size keeps short names easy to tap, and `maxWidth` keeps long ones inside the
 * parent.
 */
const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    minWidth: 44,
    maxWidth: '100%',
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: 8,
  },
});
