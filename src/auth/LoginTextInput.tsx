import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';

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
    | 'accessibilityLabel'
  > {
  /** The field takes the focus when it appears. */
  needsFocus?: boolean;
}

/** The text field of the sign-in screens. */
export const LoginTextInput = ({ needsFocus, style, ...props }: Props) => (
  <TextInput
    {...props}
    allowFontScaling={false}
    autoFocus={needsFocus}
    placeholderTextColor={ColorPalette.gray40}
    style={[styles.field, style]}
    submitBehavior="submit"
  />
);

const styles = StyleSheet.create({
  field: {
    width: '100%',
    height: 48,
    paddingHorizontal: 8,
    paddingVertical: 0,
    borderRadius: 8,
    fontSize: 18,
    fontWeight: 'bold',
    textAlign: 'center',
    color: '#333333',
    backgroundColor: ColorPalette.gray10,
  },
});
