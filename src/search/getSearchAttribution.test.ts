import { getSearchAttribution } from './getSearchAttribution';

test.each([
  [{}, 'Home_Search_SearchResult', 'Home_Search_visitedItems'],
  [
    { grovioEnteringComponent: 'farm', checkInEnteringComponent: 'day', isFrom: 'x' },
    'Grovio_Search_SearchResult',
    'Grovio_Search_visitedItems',
  ],
  [
    { checkInEnteringComponent: 'day', shortsEnteringComponent: 'clip' },
    'CheckIn_Search_SearchResult',
    'CheckIn_Search_visitedItems',
  ],
  [{ shortsEnteringComponent: 'clip' }, 'Shorts_Search_clip', 'Shorts_Search_clip'],
  [{ pemziEnteringComponent: 'walk' }, 'Pemzi_Search_walk', 'Pemzi_Search_walk'],
  [
    {
      shortsEnteringComponent: '',
      enteringComponent: 'Drama_Browsing',
      isFrom: 'SummerBlackFriday',
    },
    'Drama_Search_SearchResult',
    'Drama_Search_visitedItems',
  ],
  [
    { enteringComponent: 'LokriPurchaseScreen' },
    'Lokri_Search_SearchResult',
    'Lokri_Search_visitedItems',
  ],
  [
    { enteringComponent: 7 as never, isFrom: 'SummerBlackFriday_2' },
    'SummerBlackFriday_Search_SearchResult',
    'SummerBlackFriday_Search_visitedItems',
  ],
])('a search with %j has the label %s', (params, resultIsFrom, visitedIsFrom) => {
  expect(getSearchAttribution(params)).toMatchObject({ resultIsFrom, visitedIsFrom });
});
