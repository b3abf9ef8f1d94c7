import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { BasicButton, type BasicButtonProps } from './BasicButton';

test.each<[string, BasicButtonProps, ...unknown[]]>([
  ['viralButton and red', { viralButton: true, red: true }, '#BDBDBD', '#FFFFFF', 90, 1],
  ['redText and red', { redText: true, red: true }, '#FF3E3E', '#FFFFFF', 90, 0.7],
  ['grayText and red', { grayText: true, red: true }, '#333333', '#FFFFFF', 90, 0.7],
  ['empty and red', { empty: true, red: true }, '#9E9E9E', '#FFFFFF', undefined, 0.7],
  ['source and red', { source: 'Up', red: true }, '#333333', '#FFFFFF', undefined, 0.7],
  ['red and small', { red: true, small: true }, '#FFFFFF', '#FF3E3E', 90, 0.7],
  ['red and full', { red: true, full: true }, '#FFFFFF', '#FF3E3E', '88%', 0.8],
  ['red', { red: true }, '#FFFFFF', '#FF3E3E', 90, 0.7],
  [
    'red and activeOpacityMotionZero',
    { red: true, activeOpacityMotionZero: true },
    '#FFFFFF',
    '#FF3E3E',
    90,
    1,
  ],
  ['darkRed', { darkRed: true }, '#FFFFFF', '#F85157', undefined, 0.7],
  ['qualityCare', { qualityCare: 'QualityCare' }, '#121875', '#FFFFFF', undefined, 0.7],
  ['eventDeal', { eventDeal: true, backgroundColor: '#111' }, '#FFFFFF', '#111', undefined, 0.8],
  [
    'eventDealClosed',
    { eventDealClosed: true, backgroundColor: '#111' },
    '#FFFFFF',
    '#111',
    undefined,
    1,
  ],
  [
    'sampleExperience',
    { sampleExperience: true, backgroundColor: '#111' },
    '#FFFFFF',
    '#111',
    undefined,
    0.8,
  ],
  ['small', { small: true }, '#333333', '#FFFFFF', undefined, 0.7],
  [
    'giftcard',
    { giftcard: true, backgroundColor: '#111', fontColor: '#eee' },
    '#eee',
    '#111',
    undefined,
    0.8,
  ],
  ['pemziButton', { pemziButton: true }, '#212121', '#00BEA2', 240, 0.8],
  [
    'whiteText and pemziButton',
    { pemziButton: true, whiteText: true },
    '#212121',
    '#FFFFFF',
    undefined,
    0.8,
  ],
  ['none', {}, '#212121', '#FFFFFF', 90, 0.7],
])(
  'a button has the correct colors and width with these props: %s',
  (_label, flags, textColor, fill, width, pressed) => {
    render(<BasicButton onPress={() => {}} text="담기" width={90} {...flags} />);
    const touchable = screen.UNSAFE_getByType(TouchableOpacity);
    expect(StyleSheet.flatten(touchable.props.style)).toMatchObject({ backgroundColor: fill });
    expect(StyleSheet.flatten(touchable.props.style).width).toBe(width);
    expect(StyleSheet.flatten(screen.getByText('담기').props.style).color).toBe(textColor);
    expect(touchable.props.activeOpacity).toBe(pressed);
  },
);

test.each([undefined, null, 0])('renders nothing for the text %s', (text) => {
  render(<BasicButton red text={text} />);
  expect(screen.toJSON()).toBeNull();
});

test.each<[string, BasicButtonProps, number]>([
  ['a red button ignores taps', { red: true }, 0],
  ['a full red button ignores taps', { red: true, full: true }, 0],
  ['a darkRed button ignores taps', { darkRed: true }, 0],
  ['a redText button still calls onPress', { redText: true }, 1],
  ['a button without flags still calls onPress', {}, 1],
])('when disabled, %s', (_label, flags, presses) => {
  const onPress = jest.fn();
  render(<BasicButton disabled onPress={onPress} text="담기" {...flags} />);
  fireEvent.press(screen.getByText('담기'));
  expect(onPress).toHaveBeenCalledTimes(presses);
});
