/*
 * Lists recent queries as chips that can be searched again or deleted, one by one or all at once.
 * It keeps no copy of the list, so a deleted chip disappears when the parent passes new queries.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ItemScreenTitleText } from '../ui/screens/ItemScreenTitleText';
import { TextAtom } from '../ui/text/TextAtom';
import { DeleteButton } from './DeleteButton';
import type { SearchHistory } from './SearchHistory';

interface Props {
  /**
   * Queries have to be distinct, as each is its chip's key. An empty list still shows the title
   * and the button that deletes all.
   */
  queries: readonly string[];
  onPress: (query: string) => void;
  /**
   * Gets deleteSelectedQuery with the query for one chip, and deleteEntireQuery without a query
   * for all.
   */
  handleDelete: SearchHistory['handleDelete'];
}

export const RecentQueries = ({ queries, onPress, handleDelete }: Props) => (
  <View>
    <View style={styles.title}>
      <View style={styles.text}>
        <ItemScreenTitleText text="최근 검색어" />
      </View>
      <Touchable onPress={() => handleDelete('deleteEntireQuery')} style={styles.deleteAll}>
        <TextAtom color={ColorPalette.gray60} fontSize={13} text="모두삭제" />
      </Touchable>
    </View>
    <ScrollView
      contentContainerStyle={styles.chips}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
    >
      {queries.map((query) => (
        <DeleteButton
          deleteButton
          key={query}
          onDelete={() => handleDelete('deleteSelectedQuery', query)}
          onPress={() => onPress(query)}
          text={query}
        />
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  deleteAll: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  chips: { gap: 8, paddingHorizontal: 16 },
});
