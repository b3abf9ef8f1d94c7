import { render, screen } from '@testing-library/react-native';
import { TextInput as NativeInput } from 'react-native';
import { TextInput } from './TextInput';

/** Simulates what TalkBack reads for a field. */
function getSpokenText() {
  const field = screen.UNSAFE_getByType(NativeInput).props;
  const { accessibilityLabel: label, accessibilityHint: hint, placeholder, value } = field;
  const text = value || placeholder;
  return [field.secureTextEntry ? label : text || label, hint !== label && hint].filter(Boolean);
}

test.each([
  ['empty', { placeholder: '홍길동' }, ['홍길동', '받는 사람.']],
  ['filled in', { value: '정다온' }, ['정다온', '받는 사람.']],
  ['empty and without a placeholder', {}, ['받는 사람']],
  ['labeled like its placeholder', { placeholder: '받는 사람' }, ['받는 사람']],
  ['secure', { placeholder: '00', secureTextEntry: true }, ['받는 사람']],
])("TalkBack reads a field's name once if the field is %s", (_label, props, words) => {
  render(<TextInput accessibilityLabel="받는 사람" {...props} />);
  expect(getSpokenText()).toEqual(words);
});
