import type { Ref } from 'react';
import { TextInput as ScaledTextInput, type TextInputProps } from 'react-native';
import { ColorPalette } from '../ColorPalette';

export type TextInput = ScaledTextInput;

/** Ignores the system's font size, as `Text` does. */
export const TextInput = (props: TextInputProps & { ref?: Ref<ScaledTextInput> }) => (
  <ScaledTextInput
    accessibilityHint={getAccessibilityHint(props)}
    allowFontScaling={false}
    placeholderTextColor={ColorPalette.gray60}
    {...props}
  />
);

/** Repeats the label as a hint, because TalkBack reads a field's value or placeholder instead of the label. */
function getAccessibilityHint({
  accessibilityLabel,
  placeholder,
  value,
  secureTextEntry,
}: TextInputProps) {
  const isLabelReplaced =
    !secureTextEntry && accessibilityLabel !== placeholder && (value || placeholder);
  // Adds a period, because TalkBack skips a hint that equals the label.
  return accessibilityLabel && isLabelReplaced ? `${accessibilityLabel}.` : undefined;
}
