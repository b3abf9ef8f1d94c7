import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { useZumivoWindowDimensions } from '../hooks/useZumivoWindowDimensions';
import { SizedPicture } from '../pictures/SizedPicture';
import { WhiteText } from '../text/WhiteText';
import { ScreenScrollView } from './ScreenScrollView';

interface Props {
  /** `words` describe the image to screen readers. `height` is a multiple of the image's width. */
  pictures: [uri: string, words: string, height: number][];
  buttonText: string;
  onPressButton: () => void;
  buttonStyle: ViewStyle;
  children?: ReactNode;
}

/** Full-width images one below the other, with a floating button. */
export function PicturePage({ pictures, buttonText, onPressButton, buttonStyle, children }: Props) {
  const { width } = useZumivoWindowDimensions();
  return (
    <View style={styles.page}>
      <ScreenScrollView tabIndex={0}>
        {pictures.map(([uri, alt, heightRatio]) => {
          // Rounded, because a fraction of a pixel would show as a line between two images.
          const height = Math.round(width * heightRatio);
          return <SizedPicture alt={alt} key={uri} height={height} uri={uri} width={width} />;
        })}
        {children}
      </ScreenScrollView>
      <Touchable onPress={onPressButton} style={[styles.button, buttonStyle]}>
        <WhiteText fontSize={17} fontWeight="bold" text={buttonText} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  button: {
    position: 'absolute',
    right: '5%',
    left: '5%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)',
  },
});
