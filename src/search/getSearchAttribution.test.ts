/*
 * Checks which labels `getSearchAttribution` derives from the route params, with one row for each
 * way into the search.
 */
import { getSearchAttribution } from './getSearchAttribution';

// Some rows set several params to fix their order: the farming game beats the check-in, the
// check-in beats short videos, and a drama beats the summer sale. The drama row also has an empty
// `shortsEnteringComponent`, which counts as missing. The last row passes a number as
// `enteringComponent` and a longer `isFrom`, because containing the name is enough.
test.each([
  ['from the home screen', {}, 'Home_Search_SearchResult', 'Home_Search_visitedItems'],
  [
    'from the farming game, even if other params are set',
    { grovioEnteringComponent: 'farm', checkInEnteringComponent: 'day', isFrom: 'x' },
    'Grovio_Search_SearchResult',
    'Grovio_Search_visitedItems',
  ],
  [
    'from the check-in',
    { checkInEnteringComponent: 'day', shortsEnteringComponent: 'clip' },
    'CheckIn_Search_SearchResult',
    'CheckIn_Search_visitedItems',
  ],
  [
    'from short videos',
    { shortsEnteringComponent: 'clip' },
    'Shorts_Search_clip',
    'Shorts_Search_clip',
  ],
  [
    'from the pedometer',
    { pemziEnteringComponent: 'walk' },
    'Pemzi_Search_walk',
    'Pemzi_Search_walk',
  ],
  [
    'from a drama',
    {
      shortsEnteringComponent: '',
      enteringComponent: 'Drama_Browsing',
      isFrom: 'SummerBlackFriday',
    },
    'Drama_Search_SearchResult',
    'Drama_Search_visitedItems',
  ],
  [
    'from the lottery',
    { enteringComponent: 'LokriPurchaseScreen' },
    'Lokri_Search_SearchResult',
    'Lokri_Search_visitedItems',
  ],
  [
    'from the summer sale',
    { enteringComponent: 7 as never, isFrom: 'SummerBlackFriday_2' },
    'SummerBlackFriday_Search_SearchResult',
    'SummerBlackFriday_Search_visitedItems',
  ],
])('recognizes a search %s', (_label, params, resultIsFrom, visitedIsFrom) => {
  // `repurchaseEnteringComponent` isn't compared here.
  expect(getSearchAttribution(params)).toMatchObject({ resultIsFrom, visitedIsFrom });
});
