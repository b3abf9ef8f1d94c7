import { render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { BlackText } from './BlackText';
import { BlueText } from './BlueText';
import { GrayText } from './GrayText';

const customStyle = { color: 'purple', fontSize: 99, textAlign: 'center' } as const;

test.each([
  [
    'without properties',
    <BlackText key="" />,
    { fontSize: 14, lineHeight: 16.8, fontWeight: 'normal', color: '#333333' },
  ],
  ['a larger one', <BlackText key="" fontSize={20} />, { fontSize: 20, lineHeight: 24 }],
  ['a tight one', <BlackText key="" fontSize={20} lineHeight={18} />, { lineHeight: 18 }],
  [
    "the caller's style places, but does not paint",
    <BlackText key="" style={customStyle} />,
    { color: '#333333', fontSize: 14, textAlign: 'center' },
  ],
  [
    'a former price',
    <GrayText key="" dark textDecorationLine="line-through" />,
    { color: '#6b6c6f', textDecorationLine: 'line-through' },
  ],
  ['a colour that the server left empty', <BlueText key="" color="" />, { color: '#121875' }],
])('%s', (_name, element, style) => {
  render(element);
  const { props } = screen.UNSAFE_getByType(Text);
  expect(StyleSheet.flatten(props.style)).toMatchObject(style);
  expect(props.allowFontScaling).toBe(false);
});
