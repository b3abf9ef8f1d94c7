/*
 * Builds the cashback deal screen: a banner, a link to the explanation, recently visited deals,
 * category chips and a two-column product list. The caller owns the pages and the chosen category,
 * while the visited deals are fetched here. Both products and chips are held back until the
 * visited deals have either arrived or failed. After that the caller's pages go to the list
 * unchanged, and a tap on a chip is reported back through onSelect.
 */
import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PagedItemList } from '../catalog/legacy/PagedItemList';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';
import type { LegacyItem } from '../net/records/LegacyItem';
import { unwrap } from '../net/unwrap';
import { RemotePicture } from '../platform/RemotePicture';
import { UserStore } from '../stores/UserStore';
import { ChoiceButton } from '../ui/buttons/ChoiceButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import type { PagedList } from '../ui/lists/PagedList';
import { useRefetchCacheWhenStale } from '../ui/loading/useRefetchCacheWhenStale';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';
import { useTimeDealTimeState } from '../ui/timers/useServerTime';
import { CashbackDealItemComponent } from './CashbackDealItemComponent';
import { type CashbackCategory, cashbackCategories } from './cashbackCategories';
import { VisitedTimeDealItemList } from './VisitedTimeDealItemList';

function ExplainNavigateComponent() {
  const navigation = useAppNavigation();
  return (
    <Touchable onPress={() => navigation.navigate('CashbackExplainScreen')} style={styles.explain}>
      <TextAtom color={ColorPalette.gray60} fontSize={17} text="자세히 알아보기" />
    </Touchable>
  );
}

/**
 * With two visited deals the section stays hidden; with three it appears.
 */
const minVisitedDeals = 3;

/**
 * One shared array, so the fallback keeps the same reference on every render and doesn't look like
 * new data.
 */
const noItems: LegacyItem[] = [];
/** Returns `undefined` while loading, and an empty list if nothing could be loaded. */
function useVisitedDeals() {
  // The user ID is part of the key, so after a change of account the deals of the previous user
  // are not taken from the cache.
  const queryKey = ['visitedCashbackDeals', UserStore.userId];
  useRefetchCacheWhenStale(queryKey, useTimeDealTimeState());
  const { data, isError } = useQuery({
    queryKey,
    // The fallback matters: React Query treats an undefined result as an error, so a response
    // without records has to become an empty list.
    queryFn: async () =>
      onlyRecords((await unwrap(BackendApis.getVisitedTimeDealItemsV2(0))).data, '_id') ?? noItems,
  });
  // Data comes first, so a failed refetch keeps showing the deals loaded earlier. Only a failure
  // without any data gives the empty list, and undefined remains for the time before the first
  // outcome.
  return data ?? (isError ? noItems : undefined);
}

/**
 * Also receives the empty list that stands for a failed request, and then renders nothing. The
 * focus hook has to stay above the early return, because hooks must run in the same order on every
 * render.
 */
function PersonalizedHorizontalComponent({ items }: { items: readonly LegacyItem[] }) {
  const isViewable = useIsFocused();
  if (items.length < minVisitedDeals) return null;
  return (
    <View style={styles.section}>
      <Heading
        lineHeight={25}
        style={styles.heading}
        text="최근 조회하신 상품을 구매해도 캐시백이!"
      />
      <VisitedTimeDealItemList
        enteringComponent="CashbackItemScreen_visitedItems"
        isViewable={isViewable}
        visitedTimeDealItems={items}
      />
    </View>
  );
}

/**
 * The choice is controlled from outside: the header reports a tap and shows the new chip as
 * selected once the caller passes the category back.
 */
interface CategoryProps {
  category: CashbackCategory;
  onSelect: (category: CashbackCategory) => void;
}

/**
 * A chip is selected by object identity, so the category must be one of the objects in
 * cashbackCategories; a copy with the same value would leave every chip unselected.
 */
const CashbackCategoryHeader = ({ category, onSelect }: CategoryProps) => (
  <View style={styles.section}>
    <Heading style={styles.heading} text="오늘의 캐시백 추천 상품" />
    <ScrollView
      accessibilityRole="radiogroup"
      contentContainerStyle={styles.chips}
      horizontal
      showsHorizontalScrollIndicator={false}
    >
      {cashbackCategories.map((each) => (
        <ChoiceButton
          selectedStyle={styles.chosen}
          hitSlop={4}
          isSelected={each === category}
          key={each.value}
          onPress={() => {
            // Logged on each tap, also when the chip is already selected, and not awaited, so the
            // selection doesn't wait for the request.
            BackendApis.recordEventLog('TimeDealScreen', 'clicked timedeal category');
            onSelect(each);
          }}
          role="radio"
          style={styles.chip}
          text={each.label}
        />
      ))}
    </ScrollView>
  </View>
);

/**
 * The remaining props are exactly those of the category header and are spread into it. While the
 * visited deals are undefined, the list gets a copy of the pages with no items and the state
 * “loading”, even if products are already there. An empty array is truthy, so a user without
 * visited deals still gets the products.
 */
export function CashbackDealList({
  pages,
  ...choice
}: CategoryProps & { pages: PagedList<LegacyItem> }) {
  // The banner's height follows the width: a window 458 wide gives 458 / 2.29 = 200.
  const { width } = useZumivoWindowDimensions();
  // The list waits for these products. Late products would move the list while the user taps.
  const visitedDeals = useVisitedDeals();
  return (
    <View style={styles.screen}>
      <BasicHeader title="캐시백 특가" />
      <PagedItemList
        emptyText="지금은 이 카테고리에 캐시백 상품이 없어요."
        failureText="상품을 불러올 수 없습니다."
        isFrom="CashbackDealScreen"
        ListHeaderComponent={
          <>
            <RemotePicture
              alt="구매하면 돌려받는 캐시백 특가"
              style={{ width, height: width / 2.29 }}
              uri={resize(pictureUrls.cashBackDeal)}
            />
            <ExplainNavigateComponent />
            {visitedDeals && (
              <>
                <PersonalizedHorizontalComponent items={visitedDeals} />
                <View style={styles.divider} />
                <CashbackCategoryHeader {...choice} />
              </>
            )}
          </>
        }
        mainDataRenderFunction={(item, isFrom, index) => (
          <CashbackDealItemComponent index={index} isFrom={isFrom} item={item} key={item._id} />
        )}
        numColumns={2}
        pages={visitedDeals ? pages : { ...pages, items: undefined, state: 'loading' }}
      />
    </View>
  );
}

/**
 * A chip is 36 high and has a hit slop of 4 on each side, which makes 44 to tap. Its radius of 18
 * is half the height and gives round ends, so change these together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  explain: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 52,
    margin: 16,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
  },
  section: { gap: 12, paddingVertical: 12 },
  heading: { paddingHorizontal: 16 },
  divider: { height: 8, backgroundColor: ColorPalette.ground },
  chips: { gap: 12, paddingHorizontal: 16 },
  chip: {
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: ColorPalette.gray10,
  },
  chosen: { backgroundColor: '#FFE3E3' },
});
