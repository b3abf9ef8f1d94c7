/*
 * Places an icon over the right edge of its parent. The button is positioned absolutely, so it
 * takes no space from its siblings.
 */
import { StyleSheet } from 'react-native';
import { ImageManager, type PictureName } from '../pictures/ImageManager';
import { Touchable } from './Touchable';

interface Props {
  accessibilityLabel: string;
  source: PictureName;
  onPress: () => void;
}

/** The icon button at the right end of a `BasicHeader`. */
export const HeaderButton = ({ source, ...touchableProps }: Props) => (
  <Touchable {...touchableProps} style={styles.button}>
    <ImageManager size={30} source={source} />
  </Touchable>
);

/**
 * `top` and `bottom` stretch the touch area over the parent's full height.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
