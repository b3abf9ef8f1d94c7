/*
 * Text field for the sign-in forms that draws its own focus border and keeps the focus after the
 * submit key. The caller owns the text through `value` and `onChangeText`; the only state here is
 * whether the field has the focus.
 */
import { type Ref, useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { TextInput } from '../ui/inputs/TextInput';

interface Props
  extends Pick<
    TextInputProps,
    | 'onChangeText'
    | 'keyboardType'
    | 'value'
    | 'placeholder'
    | 'onSubmitEditing'
    | 'maxLength'
    | 'style'
    | 'editable'
    | 'autoComplete'
    | 'secureTextEntry'
    | 'accessibilityLabel'
  > {
  needsFocus?: boolean;
  /**
   * Not taken out of the props below, so it reaches the inner `TextInput` with the rest of them.
   */
  ref?: Ref<TextInput>;
}

/**
 * The caller's `style` comes last in the list and therefore wins over the base and focus styles.
 */
export function LoginTextInput({ needsFocus, style, ...props }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <TextInput
      {...props}
      autoFocus={needsFocus}
      onBlur={() => setIsFocused(false)}
      onFocus={() => setIsFocused(true)}
      style={[styles.field, isFocused && styles.focused, style]}
      submitBehavior="submit"
      // Browsers need `blurOnSubmit` instead of `submitBehavior`. Both keep the focus in the field.
      blurOnSubmit={false}
    />
  );
}

/**
 * The border has the colour of the background until the field is focused. Its width stays 1 in
 * both states, so focusing does not move the text.
 */
const styles = StyleSheet.create({
  field: {
    width: '100%',
    height: 48,
    paddingHorizontal: 8,
    paddingVertical: 0,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: ColorPalette.gray10,
    fontSize: 18,
    fontWeight: 'bold',
    textAlign: 'center',
    color: ColorPalette.text,
    backgroundColor: ColorPalette.gray10,
    // Hides the browser's own outline.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  focused: { borderColor: ColorPalette.gray60 },
});
