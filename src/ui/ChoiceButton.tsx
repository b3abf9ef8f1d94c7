import type { ColorValue, StyleProp, TouchableOpacityProps, ViewStyle } from 'react-native';
import { ColorPalette } from './ColorPalette';
import { TextAtom } from './TextAtom';
import { Touchable } from './Touchable';

export interface Choice {
  text: string;
  isChosen: boolean;
  onPress: () => void;
}

interface Props extends Choice, Pick<TouchableOpacityProps, 'hitSlop'> {
  /** A tab shows something else, a radio button sets something. */
  role: 'tab' | 'radio';
  color?: ColorValue;
  chosenColor?: ColorValue;
  fontSize?: number;
  style: StyleProp<ViewStyle>;
  chosenStyle?: StyleProp<ViewStyle>;
}

/** One word of several, of which one is chosen. */
export const ChoiceButton = ({
  role,
  text,
  isChosen,
  color = ColorPalette.gray60,
  chosenColor = ColorPalette.red,
  fontSize,
  style,
  chosenStyle,
  ...press
}: Props) => (
  <Touchable
    {...press}
    accessibilityRole={role}
    {...{ [role === 'tab' ? 'aria-selected' : 'aria-checked']: isChosen }}
    style={[style, isChosen && chosenStyle]}
  >
    <TextAtom
      color={isChosen ? chosenColor : color}
      fontSize={fontSize}
      fontWeight={isChosen ? 'bold' : 'normal'}
      text={text}
    />
  </Touchable>
);
