/*
 * Lays out a slide as a picture above two texts and a button, and builds the treasure version of
 * it. The layout accepts finished nodes, so an ad can wrap each part in its own component and
 * still look the same. A treasure adds the button's state, which follows the result of `onAction`.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { resize } from '../../ui/pictures/resize';
import { useFittedPictureSize } from '../../ui/pictures/useFittedPictureSize';
import { GrayText } from '../../ui/text/GrayText';
import { WhiteText } from '../../ui/text/WhiteText';

interface LayoutProps {
  picture: ReactNode;
  description: ReactNode;
  subDescription: ReactNode;
  button: ReactNode;
}

/** Common layout of treasures and ads. */
export function SlideLayout({ picture, description, subDescription, button }: LayoutProps) {
  const { width } = useZumivoWindowDimensions();
  // The height follows from the width: a window 390 wide asks for 390 / 0.86, about 453.
  const size = useFittedPictureSize(width, width / 0.86);
  return (
    <>
      <View style={[slideStyles.room, size]}>{picture}</View>
      <View style={slideStyles.words}>
        {description}
        {subDescription}
        {button}
      </View>
    </>
  );
}

interface Props {
  image: string;
  isEndingPage: boolean;
  /** Called when the user taps the button. If the result is `true`, the button stays disabled. */
  onAction: () => Promise<boolean>;
}

export function TreasureSlide({ image, isEndingPage, onAction }: Props) {
  // `busy` disables the button while a claim runs, so a second tap can't start another one. The
  // state lives in the slide, so a slide that is mounted again starts as `open`.
  const [state, setState] = useState<'open' | 'busy' | 'done'>('open');
  const handleAction = async () => {
    setState('busy');
    // `false` makes the button usable again for another try. `onAction` has to resolve: a
    // rejection would skip this update and leave the button disabled.
    setState((await onAction()) ? 'done' : 'open');
  };
  const text = isEndingPage ? '확인' : '물 1g 받기';
  return (
    <SlideLayout
      button={
        <Touchable
          disabled={state !== 'open'}
          onPress={handleAction}
          style={[slideStyles.button, state === 'done' && slideStyles.done]}
        >
          <WhiteText fontSize={16} fontWeight="bold" text={state === 'done' ? '완료됨' : text} />
        </Touchable>
      }
      description={<GrayText text="셀무가 나타났어요!" />}
      picture={<RemotePicture fit="contain" style={slideStyles.picture} uri={resize(image, 780)} />}
      subDescription={
        <WhiteText
          fontSize={22}
          fontWeight="bold"
          lineHeight={30}
          numberOfLines={2}
          text={isEndingPage ? '준비된 보물찾기는 여기까지에요' : '보물 상자 안에서 물이 나왔어요'}
        />
      }
    />
  );
}

/**
 * Also used by the ad slide. `picture` fills its parent, so it needs `room` around it, which gets
 * the fitted size. `done` has to come after `button` in a style array for its gray to replace the
 * red.
 */
export const slideStyles = StyleSheet.create({
  room: { alignSelf: 'center' },
  picture: { width: '100%', height: '100%' },
  words: { gap: 8, padding: 20 },
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 12,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
  done: { backgroundColor: ColorPalette.gray60 },
});
