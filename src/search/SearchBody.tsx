import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { AutoCompleteList } from './AutoCompleteList';
import type { PressSearch } from './QueryType';
import { ResultArea } from './ResultArea';
import { SearchedQueries } from './SearchedQueries';
import { SearchHeader } from './SearchHeader';
import { SearchLanding } from './SearchLanding';
import type { SearchVariant } from './SearchVariant';
import { SearchVisit } from './SearchVisit';
import { searchContext } from './searchContext';
import { useGetRepurchaseItems } from './useGetRepurchaseItems';
import { useSignUpOffer } from './useSignUpOffer';

/** The search screen, whichever variant it is. */
export const SearchBody = observer(function SearchBody({ variant }: { variant: SearchVariant }) {
  const params = useRouteParams('SearchScreen');
  const [context] = useState(() => searchContext(params));
  const [visit] = useState(
    () => new SearchVisit({ searchQuery: variant.searchQuery, isFrom: context.resultIsFrom }),
  );
  useEffect(() => {
    visit.history.load();
    return () => {
      visit.close();
      UserStore.setIsSafeSearchOff(false);
    };
  }, [visit]);

  const onPressSearch = useCallback<PressSearch>(
    (query, queryType) => {
      Keyboard.dismiss();
      visit.onPressSearch(query, queryType);
    },
    [visit],
  );

  const { data: repurchaseItems } = useGetRepurchaseItems();
  const { banner, sheet } = useSignUpOffer(
    UserStore.userInfo.needsLogin ?? false,
    visit.sessionQueries,
  );
  const isLanding = !visit.result && !visit.hasFailed;

  return (
    <View style={styles.screen}>
      <SearchHeader onPressSearch={onPressSearch} variant={variant} visit={visit} />
      <SearchedQueries onPressSearch={onPressSearch} visit={visit} />
      <View style={styles.body}>
        {isLanding && (
          <SearchLanding
            context={context}
            history={visit.history}
            onPressSearch={onPressSearch}
            repurchaseItems={repurchaseItems}
            variant={variant}
          />
        )}
        <ResultArea
          isFrom={context.resultIsFrom}
          ListHeaderComponent={banner}
          onPressSearch={onPressSearch}
          variant={variant}
          visit={visit}
        />
        <VisitSuggestions onPressSearch={onPressSearch} visit={visit} />
      </View>
      {sheet}
    </View>
  );
});

interface SuggestionsProps {
  visit: SearchVisit;
  onPressSearch: PressSearch;
}

const VisitSuggestions = observer(({ visit, onPressSearch }: SuggestionsProps) => {
  const { autocompleteRows } = visit.suggestions;
  return (
    <AutoCompleteList
      data={autocompleteRows}
      onPressDelete={(name) => {
        visit.suggestions.remove(name);
        visit.history.handleDelete('deleteSelectedQuery', name);
      }}
      onPressSearch={onPressSearch}
      query={visit.query}
      visible={visit.autocompleteActive && visit.query !== '' && autocompleteRows.length > 0}
    />
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  body: { flex: 1 },
});
