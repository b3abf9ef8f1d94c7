/*
 * Renders a text button, with an optional image, whose appearance comes from an ordered table.
 * `BasicButton` fills in the defaults, walks `looks` from the top and takes the first entry whose
 * `matches` returns something truthy. That entry then supplies the style, the text colour, the
 * image and the reaction to presses, all computed from the same `Button` object. So the order of
 * the table is part of its logic: combined checks stand before the general ones they overlap with,
 * and a catch-all stands last.
 */
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { ImageManager, type PictureName } from '../pictures/ImageManager';
import { TextAtom, type TextAtomProps } from '../text/TextAtom';
import { Touchable } from './Touchable';

/** These flags select a look. If several are set, the first match in `looks` wins. */
type LookFlag =
  | 'viralButton'
  | 'redText'
  | 'grayText'
  | 'empty'
  | 'red'
  | 'small'
  | 'full'
  | 'darkRed'
  | 'eventDeal'
  | 'eventDealClosed'
  | 'sampleExperience'
  | 'giftcard'
  | 'whiteText'
  | 'pemziButton';

export interface BasicButtonProps extends Partial<Record<LookFlag, boolean>> {
  /** The button renders nothing if `text` isn't a string. */
  text?: unknown;
  onPress?: () => void;
  accessibilityLabel?: string;
  /** Set this for a choice between several options. Screen readers then announce a radio button. */
  isSelected?: boolean;
  height?: number;
  /**
   * Read by `viralButton`, `redText`, `grayText`, `red` (except in its 88% wide `full` look) and
   * the default look. The others set their own width or leave it to the layout.
   */
  width?: DimensionValue;
  fontSize?: number;
  fontWeight?: TextAtomProps['fontWeight'];
  /**
   * Only `giftcard`, `pemziButton`, `whiteText` and the default look use it. The other looks have
   * a fixed text colour.
   */
  fontColor?: string;
  /**
   * Takes effect only in the looks that call `filled`: `eventDeal`, `eventDealClosed`,
   * `sampleExperience` and `giftcard`. Without it, they are red.
   */
  backgroundColor?: string;
  borderRadius?: number;
  elevation?: number;
  style?: ViewStyle;
  /** Works only together with `source` or `whiteText`. */
  containerStyle?: ViewStyle;
  /** Only `red` and `darkRed` buttons can be disabled. */
  disabled?: boolean;
  /** The button doesn't fade when pressed. Works only for some red buttons (see `canDisablePressEffect`). */
  activeOpacityMotionZero?: boolean;
  /** The image before the text. */
  source?: PictureName;
  /** Like `source`, but only for buttons with `whiteText`. */
  imgSource?: PictureName;
  qualityCare?: PictureName;
}

/**
 * The props after the defaults are applied, so the functions in `looks` can use these three fields
 * without checking for `undefined`.
 */
type Button = BasicButtonProps & { height: number; fontColor: string; borderRadius: number };

interface Look {
  matches: (button: Button) => unknown;
  pressedOpacity: number;
  /**
   * Later entries of a returned array override earlier ones. The position of `style` or
   * `containerStyle` therefore decides whether the caller or the look has the last word.
   */
  getStyle: (button: Button) => StyleProp<ViewStyle>;
  color: string | ((button: Button) => string);
  /** If this function returns `undefined`, the space for the image stays empty. */
  picture?: (button: Button) => PictureName | undefined;
  canBeDisabled?: boolean;
  canDisablePressEffect?: boolean;
  /** Omits the `View` around the button, because the button's width is in percent. */
  hasNoContainer?: boolean;
}

const centered: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
};
const base: ViewStyle = {
  ...centered,
  paddingHorizontal: 16,
  borderRadius: 4,
  backgroundColor: ColorPalette.red,
};
const outlined = (borderColor: string): ViewStyle => ({
  backgroundColor: ColorPalette.white,
  borderWidth: 0.5,
  borderColor,
});
const filled = ({ height, backgroundColor }: Button): ViewStyle => ({
  height,
  backgroundColor: backgroundColor || ColorPalette.red,
});

/**
 * Unused so far, but kept on purpose: `viralButton`, `empty`, `source`, `darkRed`, `qualityCare`, `giftcard`,
 * `pemziButton` and `whiteText`.
 */
const looks: Look[] = [
  {
    matches: (button) => button.viralButton,
    pressedOpacity: 1,
    getStyle: ({ width, height, style }) => [
      base,
      { width, height, paddingHorizontal: 8, ...outlined(ColorPalette.border) },
      style,
    ],
    color: ColorPalette.border,
  },
  {
    matches: (button) => button.redText,
    pressedOpacity: 0.7,
    // `style` stands before the outline here, so a caller can't change the border or the white
    // background through it. In the `viralButton` and default looks it stands last and can.
    getStyle: ({ width, height, style }) => [
      base,
      style,
      { width, height, ...outlined(ColorPalette.red) },
    ],
    color: ColorPalette.red,
  },
  {
    matches: (button) => button.grayText,
    pressedOpacity: 0.7,
    getStyle: ({ width, height, style }) => [
      base,
      style,
      { width, height, ...outlined(ColorPalette.gray50) },
    ],
    color: ColorPalette.text,
  },
  {
    matches: (button) => button.empty,
    pressedOpacity: 0.7,
    getStyle: ({ height }) => [base, { height, backgroundColor: ColorPalette.white }],
    color: '#9E9E9E',
  },
  {
    // Stands before the red looks, so a button with both `source` and `red` is white with a border
    // and ignores `disabled`.
    matches: (button) => button.source,
    pressedOpacity: 0.7,
    getStyle: ({ height, containerStyle }) => [
      base,
      { height, ...outlined(ColorPalette.border) },
      containerStyle,
    ],
    color: ColorPalette.text,
    picture: (button) => button.source,
  },
  {
    // The two combined checks have to stay above plain `red`, which would otherwise catch their
    // buttons first. With `red`, `small` and `full` all set, this entry wins and `full` has no
    // effect.
    matches: (button) => button.red && button.small,
    pressedOpacity: 0.7,
    getStyle: ({ width, height }) => [base, { width, height }],
    color: ColorPalette.white,
    canBeDisabled: true,
  },
  {
    matches: (button) => button.red && button.full,
    pressedOpacity: 0.8,
    getStyle: ({ height, borderRadius, style }) => [
      base,
      { height, borderRadius, width: '88%' },
      style,
    ],
    color: ColorPalette.white,
    canBeDisabled: true,
    hasNoContainer: true,
  },
  {
    matches: (button) => button.red,
    pressedOpacity: 0.7,
    getStyle: ({ width, height, borderRadius, style }) => [
      base,
      { width, height, borderRadius },
      style,
    ],
    color: ColorPalette.white,
    canBeDisabled: true,
    canDisablePressEffect: true,
  },
  {
    matches: (button) => button.darkRed,
    pressedOpacity: 0.7,
    getStyle: ({ height }) => [base, { height, backgroundColor: '#F85157' }],
    color: ColorPalette.white,
    canBeDisabled: true,
    canDisablePressEffect: true,
  },
  {
    matches: (button) => button.qualityCare,
    pressedOpacity: 0.7,
    getStyle: ({ height }) => [
      base,
      {
        height,
        paddingHorizontal: 9,
        backgroundColor: ColorPalette.white,
        borderWidth: 1.5,
        borderColor: 'blue',
      },
    ],
    color: '#121875',
    picture: (button) => button.qualityCare,
  },
  {
    matches: (button) => button.eventDeal,
    pressedOpacity: 0.8,
    getStyle: (button) => [base, filled(button)],
    color: ColorPalette.white,
  },
  {
    // A tap still calls `onPress`. Only the fade is missing, because the opacity stays at 1.
    matches: (button) => button.eventDealClosed,
    pressedOpacity: 1,
    getStyle: (button) => [base, filled(button)],
    color: ColorPalette.white,
  },
  {
    matches: (button) => button.sampleExperience,
    pressedOpacity: 0.8,
    getStyle: (button) => [base, filled(button)],
    color: ColorPalette.white,
  },
  {
    matches: (button) => button.small,
    pressedOpacity: 0.7,
    getStyle: ({ height }) => [base, { height, ...outlined(ColorPalette.border) }],
    color: ColorPalette.text,
  },
  {
    matches: (button) => button.giftcard,
    pressedOpacity: 0.8,
    getStyle: (button) => [
      centered,
      filled(button),
      { paddingHorizontal: 8, borderRadius: button.borderRadius, elevation: button.elevation },
    ],
    color: (button) => button.fontColor,
  },
  {
    // With `whiteText` also set, the button falls through to the next entry.
    matches: (button) => button.pemziButton && !button.whiteText,
    pressedOpacity: 0.8,
    getStyle: ({ height }) => [
      centered,
      {
        alignSelf: 'center',
        width: 240,
        height,
        marginBottom: 16,
        borderRadius: 24,
        backgroundColor: '#00BEA2',
      },
    ],
    color: (button) => button.fontColor,
  },
  {
    matches: (button) => button.whiteText,
    pressedOpacity: 0.8,
    getStyle: ({ height, containerStyle }) => [
      base,
      { height, ...outlined(ColorPalette.border) },
      containerStyle,
    ],
    color: (button) => button.fontColor,
    picture: (button) => button.imgSource,
  },
  {
    // Matches everything, so `find` below can't come back empty. An entry placed after this one
    // would never be used.
    matches: () => true,
    pressedOpacity: 0.7,
    getStyle: ({ width, height, style }) => [
      base,
      { width, height, ...outlined(ColorPalette.border) },
      style,
    ],
    color: (button) => button.fontColor,
  },
];

/** A button in one of several looks. For a new wide button, use `MainButton` or `FullWidthButton`. */
export function BasicButton(props: BasicButtonProps) {
  const {
    text,
    fontSize,
    fontWeight,
    height = 32,
    fontColor = ColorPalette.ink,
    borderRadius = 4,
  } = props;
  // A number is rejected too: `text={5}` shows nothing.
  if (typeof text !== 'string') return null;
  // The defaults come after the spread. The other way round, a `height` passed as `undefined`
  // would overwrite the 32.
  const button: Button = { ...props, height, fontColor, borderRadius };
  const look = looks.find(({ matches }) => matches(button))!;
  // Without `onPress`, `Touchable` renders a plain `View`, and the role, label and `hitSlop` set
  // here are dropped. With it, `hitSlop` extends the touch area to a height of 44: the default
  // height of 32 gives (44 - 32) / 2 = 6 on each side, while a height of 50 gives 0 instead of -3.
  // `isSelected={false}` still makes a radio button, since only `undefined` means a plain one.
  const touchable = (
    <Touchable
      accessibilityLabel={button.accessibilityLabel}
      accessibilityRole={button.isSelected === undefined ? 'button' : 'radio'}
      aria-checked={button.isSelected}
      activeOpacity={
        look.canDisablePressEffect && button.activeOpacityMotionZero ? 1 : look.pressedOpacity
      }
      disabled={look.canBeDisabled && button.disabled}
      hitSlop={Math.max(0, (44 - height) / 2)}
      onPress={button.onPress}
      style={look.getStyle(button)}
    >
      {look.picture && (
        <ImageManager
          size={16}
          source={look.picture(button)}
          style={{ marginBottom: 1, marginRight: 8 }}
        />
      )}
      <TextAtom
        color={typeof look.color === 'string' ? look.color : look.color(button)}
        fontSize={fontSize}
        fontWeight={fontWeight}
        style={{ textAlign: 'center' }}
        text={text}
      />
    </Touchable>
  );
  return look.hasNoContainer ? touchable : <View>{touchable}</View>;
}
