import { render, screen } from '@testing-library/react-native';
import { TextInput as NativeInput } from 'react-native';
import { TextInput } from './TextInput';

/** What TalkBack says of a field. */
function getSpokenText() {
  const field = screen.UNSAFE_getByType(NativeInput).props;
  const { accessibilityLabel: label, accessibilityHint: hint, placeholder, value } = field;
  const text = value || placeholder;
  return [field.secureTextEntry ? label : text || label, hint !== label && hint].filter(Boolean);
}

test.each([
  ['empty', { placeholder: '홍길동' }, ['홍길동', '받는 사람.']],
  ['filled in', { value: '정다온' }, ['정다온', '받는 사람.']],
  ['without a text', {}, ['받는 사람']],
  ['with its name in it', { placeholder: '받는 사람' }, ['받는 사람']],
  ['secret', { placeholder: '00', secureTextEntry: true }, ['받는 사람']],
])('a field that is %s is read with its name, once', (_label, props, words) => {
  render(<TextInput accessibilityLabel="받는 사람" {...props} />);
  expect(getSpokenText()).toEqual(words);
});
