/*
 * Renders one option of a group as a text button that is bold and recoloured while selected. It
 * keeps no state: the caller passes `isSelected` and has to update it after `onPress`.
 */
import type { ColorValue, StyleProp, TouchableOpacityProps, ViewStyle } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { TextAtom } from '../text/TextAtom';
import { Touchable } from './Touchable';

export interface Choice {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

interface Props extends Choice, Pick<TouchableOpacityProps, 'hitSlop'> {
  /** What screen readers announce. */
  role: 'tab' | 'radio';
  color?: ColorValue;
  selectedColor?: ColorValue;
  fontSize?: number;
  style: StyleProp<ViewStyle>;
  selectedStyle?: StyleProp<ViewStyle>;
}

/**
 * Screen readers expect a tab to be "selected" but a radio button to be "checked", so `role` picks
 * the name of the attribute. `onPress` and `hitSlop` reach `Touchable` through `touchableProps`.
 */
export const ChoiceButton = ({
  role,
  text,
  isSelected,
  color = ColorPalette.gray60,
  selectedColor = ColorPalette.red,
  fontSize,
  style,
  selectedStyle,
  ...touchableProps
}: Props) => (
  <Touchable
    {...touchableProps}
    accessibilityRole={role}
    {...{ [role === 'tab' ? 'aria-selected' : 'aria-checked']: isSelected }}
    style={[style, isSelected && selectedStyle]}
  >
    <TextAtom
      color={isSelected ? selectedColor : color}
      fontSize={fontSize}
      fontWeight={isSelected ? 'bold' : 'normal'}
      text={text}
    />
  </Touchable>
);
