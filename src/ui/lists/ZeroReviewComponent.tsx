import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ImageManager } from '../pictures/ImageManager';
import { GrayText } from '../text/GrayText';
import { Text } from '../text/Text';

interface Props {
  size?: number;
  style?: ViewStyle;
}

/** The rating of a product without reviews. */
export function ZeroReviewComponent({ size = 14, style = { marginTop: 4, marginLeft: 4 } }: Props) {
  return (
    <View style={[style, styles.row]}>
      <ImageManager size={size} source="StarFull" style={styles.star} />
      <View style={styles.figures}>
        <GrayText dark fontSize={size - 2} fontWeight="bold" text="0.0" />
        <Text style={[styles.count, { fontSize: size - 2 }]}>(0)</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  star: { marginRight: 2 },
  figures: { flexDirection: 'row', alignItems: 'center', paddingTop: 2 },
  count: { marginLeft: 4, includeFontPadding: false, color: '#999999' },
});
