import type { Ref } from 'react';
import { TextInput as ScaledTextInput, type TextInputProps } from 'react-native';
import { ColorPalette } from './ColorPalette';

export type TextInput = ScaledTextInput;

/** Keeps its size as `Text` does, and its hint is dark enough to be read. */
export const TextInput = (props: TextInputProps & { ref?: Ref<ScaledTextInput> }) => (
  <ScaledTextInput allowFontScaling={false} placeholderTextColor={ColorPalette.gray60} {...props} />
);
