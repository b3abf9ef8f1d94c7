import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { GrayText } from '../text/GrayText';

interface Props {
  text?: string;
  height?: number;
  fontSize?: number;
  alignItems?: ViewStyle['alignItems'];
}

export function BasicEmptyView({
  text,
  height = 128,
  fontSize = 14,
  alignItems = 'center',
}: Props) {
  return (
    <View style={[styles.band, { height, alignItems }]}>
      <GrayText fontSize={fontSize} text={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { justifyContent: 'center', backgroundColor: ColorPalette.white },
});
