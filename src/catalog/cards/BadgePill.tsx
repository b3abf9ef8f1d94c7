import { StyleSheet, View } from 'react-native';
import { TextAtom } from '../../ui/TextAtom';
import type { Badge } from './badges';

/** The shop's own badges have at most so many letters. The name of a deal may have more, and is cut off. */
const maxUntruncatedLength = 4;

export const BadgePill = ({ title, backgroundColor, fontColor }: Badge) => (
  <View
    style={[
      styles.pill,
      { backgroundColor, flexShrink: title.length > maxUntruncatedLength ? 1 : 0 },
    ]}
  >
    <TextAtom
      color={fontColor}
      fontSize={11}
      fontWeight="bold"
      lineHeight={13.2}
      numberOfLines={1}
      text={title}
    />
  </View>
);

const styles = StyleSheet.create({
  pill: { maxWidth: '100%', borderRadius: 4, paddingHorizontal: 5, paddingVertical: 3 },
});
