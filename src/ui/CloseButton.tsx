import { StyleSheet, type TouchableOpacityProps } from 'react-native';
import { BundledPicture } from '../platform/BundledPicture';
import { startPictures } from './startPictures';
import { Touchable } from './Touchable';

interface Props extends TouchableOpacityProps {
  /** Of the cross. A finger always finds enough room. */
  size?: number;
  source?: 'Delete' | 'DeleteSmall' | 'DeleteWhite' | 'DailyCheckInClose';
}

/** Closes a sheet or a card. One that takes something away says what. */
export const CloseButton = ({
  size = 20,
  source = 'DeleteSmall',
  style,
  ...touchableProps
}: Props) => (
  <Touchable accessibilityLabel="닫기" {...touchableProps} style={[styles.button, style]}>
    <BundledPicture source={startPictures[source]} style={{ width: size, height: size }} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
