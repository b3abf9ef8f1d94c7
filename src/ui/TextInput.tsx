import type { Ref } from 'react';
import { TextInput as ScaledTextInput, type TextInputProps } from 'react-native';
import { ColorPalette } from './ColorPalette';

export type TextInput = ScaledTextInput;

/** Keeps its size as `Text` does, and its hint is dark enough to be read. */
export const TextInput = (props: TextInputProps & { ref?: Ref<ScaledTextInput> }) => (
  <ScaledTextInput
    accessibilityHint={getAccessibilityHint(props)}
    allowFontScaling={false}
    placeholderTextColor={ColorPalette.gray60}
    {...props}
  />
);

/**
 * Android reads what stands in a field in the place of its label, be it only the placeholder. So the label comes behind it
 * as a hint, with a full stop: one that is the same as the label would be left out.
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
