import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { BasicButton, type BasicButtonProps } from './BasicButton';

function draw(props: BasicButtonProps) {
  render(<BasicButton onPress={() => {}} text="담기" {...props} />);
  const touchable = screen.UNSAFE_getByType(TouchableOpacity);
  const frame = StyleSheet.flatten(touchable.props.style);
  return {
    label: StyleSheet.flatten(screen.UNSAFE_getByType(Text).props.style).color,
    fill: frame.backgroundColor,
    width: frame.width,
    pressed: touchable.props.activeOpacity,
  };
}

test.each<[BasicButtonProps, ReturnType<typeof draw>]>([
  [{ viralButton: true, red: true }, { label: '#BDBDBD', fill: '#FFF', width: 90, pressed: 1 }],
  [{ redText: true, red: true }, { label: '#FF3E3E', fill: '#FFF', width: 90, pressed: 0.7 }],
  [{ grayText: true, red: true }, { label: '#333333', fill: '#FFF', width: 90, pressed: 0.7 }],
  [{ empty: true, red: true }, { label: '#9E9E9E', fill: '#FFF', width: undefined, pressed: 0.7 }],
  [{ source: 'Up', red: true }, { label: '#333333', fill: '#FFF', width: undefined, pressed: 0.7 }],
  [{ red: true, small: true }, { label: '#FFFFFF', fill: '#FF3E3E', width: 90, pressed: 0.7 }],
  [{ red: true, full: true }, { label: '#FFFFFF', fill: '#FF3E3E', width: '88%', pressed: 0.8 }],
  [{ red: true }, { label: '#FFFFFF', fill: '#FF3E3E', width: 90, pressed: 0.7 }],
  [
    { red: true, activeOpacityMotionZero: true },
    { label: '#FFFFFF', fill: '#FF3E3E', width: 90, pressed: 1 },
  ],
  [{ darkRed: true }, { label: '#FFFFFF', fill: '#F85157', width: undefined, pressed: 0.7 }],
  [
    { qualityCare: 'QualityCare' },
    { label: '#121875', fill: '#FFF', width: undefined, pressed: 0.7 },
  ],
  [
    { eventDeal: true, backgroundColor: '#111' },
    { label: '#FFFFFF', fill: '#111', width: undefined, pressed: 0.8 },
  ],
  [
    { eventDealClosed: true, backgroundColor: '#111' },
    { label: '#FFFFFF', fill: '#111', width: undefined, pressed: 1 },
  ],
  [
    { sampleExperience: true, backgroundColor: '#111' },
    { label: '#FFFFFF', fill: '#111', width: undefined, pressed: 0.8 },
  ],
  [{ small: true }, { label: '#333333', fill: '#FFF', width: undefined, pressed: 0.7 }],
  [
    { giftcard: true, backgroundColor: '#111', fontColor: '#eee' },
    { label: '#eee', fill: '#111', width: undefined, pressed: 0.8 },
  ],
  [{ pemziButton: true }, { label: '#212121', fill: '#00BEA2', width: 240, pressed: 0.8 }],
  [
    { pemziButton: true, whiteText: true },
    { label: '#212121', fill: '#FFF', width: undefined, pressed: 0.8 },
  ],
  [{}, { label: '#212121', fill: '#FFF', width: 90, pressed: 0.7 }],
])('the look of %j', (flags, look) => {
  expect(draw({ width: 90, ...flags })).toEqual(look);
});

test.each([undefined, null, 0])('nothing is drawn for the text %s', (text) => {
  render(<BasicButton red text={text} />);
  expect(screen.toJSON()).toBeNull();
});

test.each<[BasicButtonProps, number]>([
  [{ red: true }, 0],
  [{ red: true, full: true }, 0],
  [{ darkRed: true }, 0],
  [{ redText: true }, 1],
  [{}, 1],
])('a disabled button %j answers a press %d times', (flags, presses) => {
  const onPress = jest.fn();
  render(<BasicButton disabled onPress={onPress} text="담기" {...flags} />);
  fireEvent.press(screen.getByText('담기'));
  expect(onPress).toHaveBeenCalledTimes(presses);
});
