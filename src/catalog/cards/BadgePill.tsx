/*
 * Draws one badge as a coloured pill with a single line of text. Short titles keep their full
 * width, while longer ones give way when the row is too narrow.
 */
import { StyleSheet, View } from 'react-native';
import { TextAtom } from '../../ui/text/TextAtom';
import type { Badge } from './badges';

/** Titles of up to this many characters are never truncated. */
const maxUntruncatedLength = 4;

/**
 * A title of 4 characters gets `flexShrink` 0, one of 5 gets 1 and may end in an ellipsis.
 */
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
