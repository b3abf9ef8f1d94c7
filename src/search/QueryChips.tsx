/*
 * Shows a titled row of queries that scrolls sideways. The chips are plain DeleteButtons without a
 * delete mark, and a press hands the query to the caller.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { DeleteButton } from './DeleteButton';

interface Props {
  title: string;
  /** While `undefined`, the row reserves its height, so that the results below don't move. */
  queries?: readonly string[];
  /**
   * Keeps the height for an empty list too, where the row would otherwise vanish.
   */
  reservesSpace?: boolean;
  onPress: (query: string) => void;
  fontColor?: string;
  /** Whenever this changes, the row scrolls back to the first chip. */
  search: unknown;
}

export function QueryChips({ title, queries, reservesSpace, onPress, fontColor, search }: Props) {
  // Is null while the row is a placeholder, hence the optional call in the effect. The effect
  // stands before the early return because hooks have to run in the same order on every render.
  const scrollView = useRef<ScrollView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each new search
  useEffect(() => scrollView.current?.scrollTo({ x: 0, animated: false }), [search]);
  // Undefined gives an empty row; an empty list gives nothing, unless reservesSpace is set.
  if (!queries?.length) return !queries || reservesSpace ? <View style={styles.row} /> : null;
  return (
    <View style={styles.row}>
      <BlackText fontWeight="bold" style={styles.title} text={title} />
      <ScrollView
        contentContainerStyle={styles.chips}
        horizontal
        keyboardShouldPersistTaps="handled"
        ref={scrollView}
        showsHorizontalScrollIndicator={false}
      >
        {queries.map((query) => (
          <DeleteButton
            fontColor={fontColor}
            key={query}
            onPress={() => onPress(query)}
            style={styles.chip}
            text={query}
          />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The colours in chip replace the plain chip's grey, since DeleteButton applies the passed style
 * last.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingLeft: 16, gap: 12 },
  title: { flexShrink: 0 },
  chips: { alignItems: 'center', gap: 6, paddingRight: 16 },
  chip: { backgroundColor: ColorPalette.white, borderColor: ColorPalette.gray30 },
});
