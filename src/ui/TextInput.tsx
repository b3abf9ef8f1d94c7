import type { Ref } from 'react';
import { TextInput as ScaledTextInput, type TextInputProps } from 'react-native';
import { ColorPalette } from './ColorPalette';

export type TextInput = ScaledTextInput;

/** Ignores the system's font size, as `Text` does, and has a readable placeholder color. */
export const TextInput = (props: TextInputProps & { ref?: Ref<ScaledTextInput> }) => (
  <ScaledTextInput
    accessibilityHint={getAccessibilityHint(props)}
    allowFontScaling={false}
    placeholderTextColor={ColorPalette.gray60}
    {...props}
  />
);

/**
 * TalkBack reads the value of a field, or its placeholder, instead of its label. So the label is added as a hint, with
 * a full stop, because a hint that equals the label would be skipped.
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
