/*
 * Shows the orders that await a review and the reviews already written, plus a programme tab for
 * invited users. Both order tabs are filters by status over one paged list in `OrderStore`, so a
 * status change moves an order between them. `useArrivedOrders` keeps loading pages until the
 * current tab has enough rows. Deleting a review updates the stored order, and the tabs and the
 * header's count follow from that.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { updateOrderInLists } from '../../stores/order/orderUpdates';
import { useLoadNextOrders } from '../../stores/order/useLoadNextOrders';
import { UserStore } from '../../stores/UserStore';
import { type Choice, ChoiceButton } from '../../ui/buttons/ChoiceButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { useRestList } from '../../ui/lists/useRestList';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { deleteReview } from '../deleteReview';
import { isInvited } from '../programme/isInvited';
import { ReviewExperienceTab } from '../programme/ReviewExperienceTab';
import { openReview } from '../write/openReview';
import { deleteReviewDraft } from '../write/reviewDrafts';
import { MyReviewsHeader } from './MyReviewsHeader';
import { OrderToReviewRow, WrittenReviewRow } from './OrderRows';

/**
 * The order matters: the screen uses index 0 for orders to review and index 1 for written reviews.
 */
const tabs = [
  { text: '구매 후기 작성하기', statuses: ['arrived', 'exchanged'] },
  { text: '내가 작성한 후기', statuses: ['reviewed'] },
];
/**
 * The index after the last order tab, 2 here. It has no entry in `tabs`, so `ordersOf` returns an
 * empty list for it.
 */
const programTab = tabs.length;
/**
 * Minimum number of rows to load for a tab. Both tabs filter the same paged list, so one page may not fill the screen.
 */
const minRows = 6;

/**
 * Reads the store on each call, so callers get the current orders. An order without a status
 * belongs to neither tab.
 */
const ordersOf = (tab: number) =>
  OrderStore.loadedUserArrivedOrdersList.filter(({ status = '' }) =>
    tabs[tab]?.statuses.includes(status),
  ) as (Order & { _id: string })[];

/** Loads pages until the tab has enough new rows. */
function useArrivedOrders(tab: number) {
  const loadNext = useLoadNextOrders('loadedUserArrivedOrdersList');
  const isFirstPage = useRef(true);
  // Holds the last order tab, even while the programme tab is open. As a ref, it also lets a load
  // that is already running see a change of tab.
  const latestTab = useRef(tab);
  const hasOrders = tab in tabs;
  if (hasOrders) latestTab.current = tab;
  const list = useRestList({
    queryKey: ['ordersToReview'],
    // The rows come from the store, not from the loaded pages. That is why `load` returns no
    // items.
    getStoredItems: () => ordersOf(latestTab.current),
    load: async () => {
      // The first load aims for 6 rows in total. Later ones aim for 6 more than the tab has: with
      // 4 rows, the goal is 10. One call can therefore fetch several pages.
      const minCount = (isFirstPage.current ? 0 : ordersOf(latestTab.current).length) + minRows;
      let page = await loadNext();
      // Stops at the goal, at the end of the list or at a failure. Without the check for 'more', a
      // tab with few orders would never finish.
      while (page === 'more' && ordersOf(latestTab.current).length < minCount)
        page = await loadNext();
      // Reports a failure even if earlier pages of this loop succeeded. Their orders are in the
      // store already.
      if (page === 'failed') return undefined;
      isFirstPage.current = false;
      // The 1 only says that more pages exist. `load` ignores it, because `loadNext` takes no
      // position from here.
      return { items: [], next: page === 'more' ? 1 : undefined };
    },
  });
  // Loads more orders if the tab has too few rows, for example after the user has sent a review.
  const { items = [], state, loadMore, isRefreshing } = list;
  // For example, deleting one of 6 written reviews leaves 5 rows, which is too few if the backend
  // has more.
  const needsMoreRows = hasOrders && state === 'more' && items.length < minRows;
  // biome-ignore lint/correctness/useExhaustiveDependencies: reruns for another tab, item count or refresh
  useEffect(() => {
    if (needsMoreRows) loadMore();
  }, [needsMoreRows, tab, items.length, isRefreshing]);
  // The effect is about to load, so the list already appears as loading. Otherwise, a tab without
  // rows could look finished for a moment.
  return needsMoreRows ? { ...list, state: 'loading' as const } : list;
}

/** Shows the user's reviews, and the orders without a review. */
export const TotalItemReviewScreen = observer(function TotalItemReviewScreen() {
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const [tab, setTab] = useState(0);
  const [isDeleting, run] = useOneAtATime();
  const list = useArrivedOrders(tab);
  const isInProgram = isInvited(UserStore.userInfo.permanentMarks);
  // Loads the programme's products as soon as the user counts as invited, before the tab is
  // opened.
  useEffect(() => {
    if (isInProgram) ItemStore.loadReviewExperienceItems(0);
  }, [isInProgram]);

  // Sends the deletion and then adjusts the local data by the answer. The draft and the stored
  // order change only after status 2000; in the other cases the review stays in the list.
  const deleteOrderReview = ({ _id, itemInfo, itemReviewInfo: review }: Order) =>
    run(async () => {
      const response = await deleteReview(
        review?._id ?? '',
        itemInfo.itemId,
        _id!,
        review?.ratingScore ?? 0,
      );
      // Without an answer, the backend may or may not have deleted the review, so the user is told
      // that the outcome is unknown.
      if (!response) showOutcomeUnknown('후기가 삭제되었는지');
      else if (response.status === 2000) {
        // Also deletes the draft. Otherwise, the photos of the deleted review would appear in the next one, and the
        // user couldn't remove them.
        deleteReviewDraft(_id!);
        // The status moves the order back to the tab for writing. Removing the review's fields
        // keeps the old review from being treated as an existing one. The number of written
        // reviews drops too, so the header reloads its counts.
        updateOrderInLists(_id!, {
          status: 'arrived',
          itemReviewId: undefined,
          itemReviewInfo: undefined,
        });
        alert('후기 삭제 안내', '후기가 삭제되었습니다. ', [{ text: '돌아가기' }]);
      } else if (response.status === 2002)
        alert('구매후기 삭제 실패', '이미 삭제하신 후기입니다.', [
          { text: '확인', onPress: () => closeScreen() },
        ]);
      else alert('구매후기 삭제 실패', '잠시 후 다시 시도해주세요.');
    });
  // While a deletion runs, no second confirmation opens.
  const confirmDelete = (order: Order) => {
    if (isDeleting) return;
    alert('후기 삭제 안내', '정말 이 후기를 삭제하시겠어요?', [
      { text: '후기 삭제하기', onPress: () => deleteOrderReview(order) },
      { text: '돌아가기', style: 'cancel' },
    ]);
  };
  // The same rule applies to editing: the form must not open for a review that is being deleted.
  const edit = (order: Order) => {
    if (!isDeleting) openReview(navigation, order);
  };

  // The programme label comes last, so its position equals `programTab`.
  const labels = [...tabs.map(({ text }) => text), ...(isInProgram ? ['주미보 체험단'] : [])];
  const isFrom = `MyReview_${tabs[tab]?.text}`;
  // The header gets undefined after a failure, so a successful retry always changes the value,
  // even if the count is the same as before. The programme tab also requires the invitation: if
  // that ends while the tab is open, the list takes its place.
  return (
    <View style={styles.screen}>
      <BasicHeader title="구매 후기" />
      <MyReviewsHeader writtenCount={list.state === 'failed' ? undefined : ordersOf(1).length} />
      <View accessibilityRole="tablist" style={styles.tabs}>
        {labels.map((text, index) => (
          <TabBarComponent
            isSelected={index === tab}
            key={text}
            onPress={() => setTab(index)}
            text={text}
          />
        ))}
      </View>
      {tab === programTab && isInProgram ? (
        <ReviewExperienceTab />
      ) : (
        <ImpressionTrackedItemList
          // Remounts the list, so that each tab starts at its top.
          key={tab}
          hasRowActions
          isFrom={isFrom}
          list={list}
          renderEntry={(order) =>
            tab === 0 ? (
              <OrderToReviewRow isFrom={isFrom} order={order} />
            ) : (
              <WrittenReviewRow
                isFrom={isFrom}
                onDelete={() => confirmDelete(order)}
                onEdit={() => edit(order)}
                order={order}
              />
            )
          }
        />
      )}
    </View>
  );
});

const TabBarComponent = (choice: Choice) => (
  <ChoiceButton
    {...choice}
    selectedStyle={styles.selected}
    color={ColorPalette.text}
    role="tab"
    style={styles.tab}
  />
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  tabs: { flexDirection: 'row', backgroundColor: ColorPalette.white },
  tab: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderColor: ColorPalette.line,
  },
  selected: { borderBottomWidth: 2, borderColor: ColorPalette.red },
});
