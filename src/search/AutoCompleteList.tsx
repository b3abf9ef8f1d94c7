import { ScrollView, StyleSheet } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { Keyword } from './Keyword';
import type { PressSearch } from './QueryType';
import type { AutocompleteRow } from './Suggestions';

interface Props {
  data: readonly AutocompleteRow[];
  visible: boolean;
  query: string;
  onPressSearch: PressSearch;
  onPressDelete: (name: string) => void;
}

/** The suggestions lie over everything below the box while the user types. */
export const AutoCompleteList = ({ data, visible, query, onPressSearch, onPressDelete }: Props) =>
  visible ? (
    <ScrollView
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="always"
      style={styles.overlay}
      testID="suggestions"
    >
      {data.map((row) => (
        <Keyword
          name={row.name}
          type={row.type}
          key={row.name}
          onPress={onPressSearch}
          onPressDelete={onPressDelete}
          query={query}
        />
      ))}
    </ScrollView>
  ) : null;

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalette.white },
});
