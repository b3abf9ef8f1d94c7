/*
 * Lays suggestions for the typed text over its parent as a white, scrollable list. The rows come
 * from the visit's suggestions, each drawn by a Keyword that reports presses and deletions back
 * here.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { Keyword } from './Keyword';
import type { SearchPressHandler } from './QueryType';
import type { SearchVisit } from './SearchVisit';

interface Props {
  visit: SearchVisit;
  onPressSearch: SearchPressHandler;
}

export const AutoCompleteList = observer(function AutoCompleteList({
  visit,
  onPressSearch,
}: Props) {
  const { query, autocompleteActive, suggestions } = visit;
  const { autocompleteRows } = suggestions;
  // An empty list has to return null, or the white overlay would still cover what lies behind it.
  if (!autocompleteActive || !query || !autocompleteRows.length) return null;
  // A deletion has two parts: the suggestions drop the name, and the visit handles the deletion of
  // the same query.
  const deleteFromHistory = (name: string) => {
    suggestions.remove(name);
    visit.handleDelete('deleteSelectedQuery', name);
  };
  return (
    <ScrollView
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="always"
      style={styles.overlay}
      testID="suggestions"
    >
      {autocompleteRows.map(({ name, type }) => (
        <Keyword
          key={name}
          name={name}
          onPress={onPressSearch}
          onPressDelete={deleteFromHistory}
          query={query}
          type={type}
        />
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalette.white },
});
