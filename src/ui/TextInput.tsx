import type { Ref } from 'react';
import { TextInput as ScaledTextInput, type TextInputProps } from 'react-native';
import { ColorPalette } from './ColorPalette';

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

/**
 * TalkBack doesn't read the label of a field with a value, so the hint repeats the label. The period is needed:
 * TalkBack skips a hint that equals the label.
 */
function getAccessibilityHint({
  accessibilityLabel,
  placeholder,
  value,
  secureTextEntry,
}: TextInputProps) {
  const isLabelReplaced =
    !secureTextEntry && accessibilityLabel !== placeholder && (value || placeholder);
  return accessibilityLabel && isLabelReplaced ? `${accessibilityLabel}.` : undefined;
}
