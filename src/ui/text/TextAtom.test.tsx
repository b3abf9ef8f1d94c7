import { render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { BlackText } from './BlackText';
import { BlueText } from './BlueText';
import { GrayText } from './GrayText';

const customStyle = { color: 'purple', fontSize: 99, textAlign: 'center' } as const;

test.each([
  [
    'has default sizes',
    <BlackText key="" />,
    { fontSize: 14, lineHeight: 16.8, fontWeight: 'normal', color: '#333333' },
  ],
  [
    'derives the line height from the font size',
    <BlackText key="" fontSize={20} />,
    { fontSize: 20, lineHeight: 24 },
  ],
  [
    'accepts a smaller line height',
    <BlackText key="" fontSize={20} lineHeight={18} />,
    { lineHeight: 18 },
  ],
  [
    "ignores color and size in the caller's style",
    <BlackText key="" style={customStyle} />,
    { color: '#333333', fontSize: 14, textAlign: 'center' },
  ],
  [
    'strikes through a former price',
    <GrayText key="" dark textDecorationLine="line-through" />,
    { color: '#6b6c6f', textDecorationLine: 'line-through' },
  ],
  [
    'uses the default color if the backend sent an empty one',
    <BlueText key="" color="" />,
    { color: '#121875' },
  ],
])('%s', (_name, element, style) => {
  render(element);
  const { props } = screen.UNSAFE_getByType(Text);
  expect(StyleSheet.flatten(props.style)).toMatchObject(style);
  expect(props.allowFontScaling).toBe(false);
});
