/*
 * Lists the products of the living-expenses deal, sorted by price, under a wide event picture. The
 * list is loaded in one request and again when the server's day changes. While loading, it shows
 * skeleton cards; if the loaded list turns out empty, a dark screen with a dialog tells the user
 * that the event is over and leads back.
 */
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRestList } from '../../ui/lists/useRestList';
import { NoticeAlertModal } from '../../ui/modals/NoticeAlertModal';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { useServerDay } from '../../ui/timers/useServerTime';
import { RollingPriceCardSkeleton } from '../RollingPriceCard';
import { sortByDealPrice } from '../sortByDealPrice';
import { EventPicture } from './EventPicture';
import { LivingExpensesDealItemComponent } from './LivingExpensesDealItemComponent';

const screenName = 'LivingExpensesDealScreen';
const pictureHeight = 300;

export function LivingExpensesDealScreen() {
  const navigation = useAppNavigation();
  const { enteringComponent = screenName, isFrom = screenName } = useRouteParams(
    'LivingExpensesDealScreen',
  );
  // The day is a refetch key rather than part of the query key. Each card waits 10 seconds after
  // its deal's end before covering itself, which gives this reload time to bring the next deals.
  const pages = useRestList({
    queryKey: ['livingExpensesDeal'],
    refetchKey: useServerDay(),
    load: createProductListPageLoader(async () => {
      // The one response holds the whole list, so `nextPage` is null and sorting it here gives the
      // final order.
      const response = await unwrap(BackendApis.getDealItemsV3('LivingExpensesDeal', 0));
      return { ...response, data: sortByDealPrice(response.data), nextPage: null };
    }),
  });
  // Must stay above the early return below, because React requires the same hooks in the same
  // order on every render.
  useSetJourneyBlock(enteringComponent);

  // Before the first response, `items` is undefined, which doesn't equal 0, so the list with its
  // skeletons is shown instead of the closing dialog.
  if (pages.items?.length === 0)
    return (
      <View style={[styles.screen, styles.closed]}>
        <BasicHeader backgroundColor="#171717" fontColor={ColorPalette.white} />
        <NoticeAlertModal
          buttonText="확인"
          message={'아쉽게도 기간이 종료되었어요\n다음에 더 큰 혜택으로 만나요'}
          onPressButton={navigation.goBack}
          title="이벤트 매대 종료"
          visible
        />
      </View>
    );
  // The header comes after the list, so that it is drawn on top of it. It is transparent and
  // positioned absolutely, which lets the picture start at the very top and the products scroll
  // beneath the back arrow.
  return (
    <View style={styles.screen}>
      <PagedItemList
        EmptyComponent={(index) => <RollingPriceCardSkeleton key={index} />}
        isFrom={isFrom}
        ListHeaderComponent={
          <EventPicture
            alt="생활비 아끼는 특가"
            height={pictureHeight}
            style={{ marginBottom: 12 }}
            uri={pictureUrls.livingDeal}
          />
        }
        mainDataRenderFunction={(item) => (
          <LivingExpensesDealItemComponent
            enteringComponent={enteringComponent}
            isFrom={isFrom}
            item={item}
            key={item._id}
          />
        )}
        pages={pages}
      />
      <View style={styles.header}>
        <View style={styles.disc} />
        <BasicHeader backgroundColor="transparent" />
      </View>
    </View>
  );
}

/**
 * The disc is centered in the header's minimum height: 6 above, 36 for the disc and 6 below make
 * 48. Change these values together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#FFE9E9' },
  closed: { backgroundColor: '#171717' },
  // A white circle keeps the back arrow visible on top of the scrolling products.
  disc: {
    position: 'absolute',
    top: 6,
    left: 4,
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: '#FFFFFFCC',
  },
  header: { position: 'absolute', top: 0, left: 0, right: 0, minHeight: 48 },
});
