import { StyleSheet, type TextInputProps } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { TextInput } from './TextInput';

export const TextArea = ({ style, ...props }: TextInputProps) => (
  <TextInput multiline textAlignVertical="top" {...props} style={[styles.box, style]} />
);

const styles = StyleSheet.create({
  box: {
    minHeight: 120,
    padding: 12,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
    fontSize: 15,
    lineHeight: 21,
    color: ColorPalette.text,
  },
});
