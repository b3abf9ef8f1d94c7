/*
 * Offers other queries to try, or explains a corrected typo. Everything shown comes from the
 * visit, and nothing renders until that has a result. A press goes to onPressSearch with a query
 * type that tells the typo notice, the recent chips and the related chips apart.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { QueryChips } from './QueryChips';
import type { SearchPressHandler } from './QueryType';
import type { SearchVisit } from './SearchVisit';
import { TypoNotice } from './TypoNotice';

interface Props {
  visit: SearchVisit;
  onPressSearch: SearchPressHandler;
}

/** A typo correction, or recent and related queries. */
export const AlternativeQueries = observer(function AlternativeQueries({
  visit,
  onPressSearch,
}: Props) {
  // Recent chips skip the first session query and the current one: with 사과, 배, 귤 in the session
  // and 배 as the query, just 귤 is left. An undefined associatedQueries stays undefined through the
  // filter, so QueryChips holds the row's height for it.
  const { result, sessionQueries, associatedQueries, query, search } = visit;
  if (!result) return null;
  // The notice needs both texts. If either is missing or empty, the chips take its place.
  const { refinedQuery, typedQuery } = result;
  return (
    <View style={styles.header}>
      {refinedQuery && typedQuery ? (
        <TypoNotice
          onPressTyped={() => onPressSearch(typedQuery, 'originalQuery')}
          refinedQuery={refinedQuery}
          typedQuery={typedQuery}
        />
      ) : (
        <>
          <QueryChips
            onPress={(each) => onPressSearch(each, 'history')}
            queries={sessionQueries.slice(1, 10).filter((each) => each !== query)}
            search={search}
            title="최근 검색어"
          />
          <QueryChips
            fontColor="#1A5FD0"
            reservesSpace={result.reservesRelatedSpace}
            onPress={(each) => onPressSearch(each, 'associated')}
            queries={associatedQueries?.filter((each) => !sessionQueries.includes(each))}
            search={search}
            title="연관 검색어"
          />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  header: { borderBottomWidth: 1, borderBottomColor: ColorPalette.gray10 },
});
