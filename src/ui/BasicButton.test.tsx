import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { BasicButton, type BasicButtonProps } from './BasicButton';

test.each<[BasicButtonProps, ...unknown[]]>([
  [{ viralButton: true, red: true }, '#BDBDBD', '#FFFFFF', 90, 1],
  [{ redText: true, red: true }, '#FF3E3E', '#FFFFFF', 90, 0.7],
  [{ grayText: true, red: true }, '#333333', '#FFFFFF', 90, 0.7],
  [{ empty: true, red: true }, '#9E9E9E', '#FFFFFF', undefined, 0.7],
  [{ source: 'Up', red: true }, '#333333', '#FFFFFF', undefined, 0.7],
  [{ red: true, small: true }, '#FFFFFF', '#FF3E3E', 90, 0.7],
  [{ red: true, full: true }, '#FFFFFF', '#FF3E3E', '88%', 0.8],
  [{ red: true }, '#FFFFFF', '#FF3E3E', 90, 0.7],
  [{ red: true, activeOpacityMotionZero: true }, '#FFFFFF', '#FF3E3E', 90, 1],
  [{ darkRed: true }, '#FFFFFF', '#F85157', undefined, 0.7],
  [{ qualityCare: 'QualityCare' }, '#121875', '#FFFFFF', undefined, 0.7],
  [{ eventDeal: true, backgroundColor: '#111' }, '#FFFFFF', '#111', undefined, 0.8],
  [{ eventDealClosed: true, backgroundColor: '#111' }, '#FFFFFF', '#111', undefined, 1],
  [{ sampleExperience: true, backgroundColor: '#111' }, '#FFFFFF', '#111', undefined, 0.8],
  [{ small: true }, '#333333', '#FFFFFF', undefined, 0.7],
  [{ giftcard: true, backgroundColor: '#111', fontColor: '#eee' }, '#eee', '#111', undefined, 0.8],
  [{ pemziButton: true }, '#212121', '#00BEA2', 240, 0.8],
  [{ pemziButton: true, whiteText: true }, '#212121', '#FFFFFF', undefined, 0.8],
  [{}, '#212121', '#FFFFFF', 90, 0.7],
])(
  '%j: text color %s, background %s, width %s, opacity when pressed %s',
  (flags, label, fill, width, pressed) => {
    render(<BasicButton onPress={() => {}} text="담기" width={90} {...flags} />);
    const touchable = screen.UNSAFE_getByType(TouchableOpacity);
    expect(StyleSheet.flatten(touchable.props.style)).toMatchObject({ backgroundColor: fill });
    expect(StyleSheet.flatten(touchable.props.style).width).toBe(width);
    expect(StyleSheet.flatten(screen.getByText('담기').props.style).color).toBe(label);
    expect(touchable.props.activeOpacity).toBe(pressed);
  },
);

test.each([undefined, null, 0])('renders nothing for the text %s', (text) => {
  render(<BasicButton red text={text} />);
  expect(screen.toJSON()).toBeNull();
});

test.each<[BasicButtonProps, number]>([
  [{ red: true }, 0],
  [{ red: true, full: true }, 0],
  [{ darkRed: true }, 0],
  [{ redText: true }, 1],
  [{}, 1],
])('with %j, a disabled button calls onPress %d times', (flags, presses) => {
  const onPress = jest.fn();
  render(<BasicButton disabled onPress={onPress} text="담기" {...flags} />);
  fireEvent.press(screen.getByText('담기'));
  expect(onPress).toHaveBeenCalledTimes(presses);
});
