import { StyleSheet, type TouchableOpacityProps } from 'react-native';
import { ImageManager } from './ImageManager';
import { Touchable } from './Touchable';

interface Props extends Pick<TouchableOpacityProps, 'disabled' | 'onPress' | 'style'> {
  /** Of the cross. A finger always finds enough room. */
  size?: number;
  /** The name of a packaged picture. */
  source?: string;
}

/** The cross that closes a sheet or a card. */
export const CloseButton = ({ size = 20, source = 'DeleteSmall', style, ...touch }: Props) => (
  <Touchable accessibilityLabel="닫기" {...touch} style={[styles.button, style]}>
    <ImageManager size={size} source={source} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
