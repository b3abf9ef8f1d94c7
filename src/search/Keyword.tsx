/*
 * Draws one row of the suggestions, with the untyped part of the name in bold. Rows from the
 * user's history differ in background and icon, and have a button that deletes them.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ImageManager } from '../ui/pictures/ImageManager';
import { HighLightWord } from './HighLightWord';
import type { SearchPressHandler } from './QueryType';
import type { AutocompleteRow } from './SearchSuggestionStore';

interface Props extends AutocompleteRow {
  /**
   * The text typed so far, which HighLightWord looks for in the name.
   */
  query: string;
  onPress: SearchPressHandler;
  onPressDelete: (name: string) => void;
}

export function Keyword({ name, type, query, onPress, onPressDelete }: Props) {
  // Also decides the query type reported on a press: autocompleteHistory for these rows,
  // autocomplete for the rest.
  const isHistory = type === 'history';
  return (
    <View style={[styles.row, isHistory && styles.history]}>
      <Touchable
        onPress={() => onPress(name, isHistory ? 'autocompleteHistory' : 'autocomplete')}
        style={styles.word}
      >
        <ImageManager
          size={20}
          source={isHistory ? 'SearchHistory' : 'Search'}
          style={styles.icon}
        />
        <HighLightWord target={query} word={name} />
      </Touchable>
      {isHistory && (
        <Touchable
          accessibilityLabel={`${name} 삭제`}
          onPress={() => onPressDelete(name)}
          style={styles.delete}
        >
          <ImageManager size={16} source="DeleteLight" />
        </Touchable>
      )}
    </View>
  );
}

/**
 * The word takes the width that the delete button leaves. The button is its neighbour and not
 * inside it, so a deletion doesn't start a search.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: 48 },
  history: { backgroundColor: '#F7F8FA' },
  word: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  icon: { opacity: 0.5 },
  delete: { width: 48, alignItems: 'center', justifyContent: 'center' },
});
