/*
 * Checks the current cart item when the user confirms the chosen options, then opens `OrderMain`
 * or shows why the purchase can't go on. The checks that need no waiting come first: missing
 * options, free store items and the rule for new members. The checks that have to be awaited
 * follow, and their result is held until the code knows that the page still has focus. The cart is
 * shared state in `OrderStore`, so the steps read and write the entry at `currentItemIndex`. An
 * error in any step ends in the handler's `catch`, which reports it and shows one general alert.
 */
import { entryPointOf } from '../../navigation/entryPoint';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { reportFailure } from '../../platform/crashReporter';
import { alert } from '../../platform/dialogs';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { leaveOrderBreadcrumb } from '../../stores/order/leaveOrderBreadcrumb';
import {
  getPointShortageAlert,
  hasDeletedAccountPurchased,
  hasDeletedAccountPurchasedLotteryItem,
  hasDeletedAccountPurchasedViralItem,
  hasJoinedTeamOf,
  hasPurchasedViralOption,
  hasValidPurchase,
} from '../../stores/order/purchaseEligibility';
import { UserStore } from '../../stores/UserStore';

/**
 * An entry must exist at `currentItemIndex`. The `!` only satisfies the type checker and checks
 * nothing at runtime.
 */
const getCurrentCartItem = () => OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]!;

/** Removes the team from the cart item, so that the purchase opens a new team. */
export function switchToNewTeam() {
  OrderStore.updateUserOrderByIndex(OrderStore.currentItemIndex, { teamDealId: undefined });
}

export const showMissingOptions = () =>
  alert('아직 선택되지 않은 옵션이 있습니다.', '옵션을 전부 선택해주세요.');

/**
 * The product page leaves only its own product in the cart. If a web page below has replaced the cart since, the user must
 * not pay for the other products here.
 */
const isOnlyProductInCart = () => OrderStore.currentUserOrdersList.length === 1;
const showFailure = () => alert('옵션 선택 실패', '잠시 후 다시 시도해주세요.');

/** `handleSetSelectedOption` checks the cart item and then opens checkout. */
export function useSetSelectedOption() {
  const navigation = useAppNavigation();

  const openCheckout = (cartItem?: Order) => {
    ItemStore.setVisitLeftType('click_OrderMain');
    navigation.navigate(
      'OrderMain',
      cartItem && {
        isCashbackItem: String(cartItem.itemInfo.isCashbackItem),
        itemInfo: cartItem.itemInfo,
      },
    );
  };

  const showNewMembersOnly = () =>
    alert(
      '',
      '해당 상품 팀구매 참여는 주미보 신규회원만 가능해요. 팀구매 열기는 횟수 제한 없이 가능해요. 새 팀구매를 열어보세요!',
      [
        {
          text: '새 팀구매 열기',
          // The cart can change while the alert is open, so its size is tested at the tap.
          // `openCheckout` gets no item here, so `OrderMain` opens without route params.
          onPress: () => {
            switchToNewTeam();
            if (isOnlyProductInCart()) openCheckout();
            else showFailure();
          },
        },
        { text: '취소', style: 'cancel' },
      ],
    );
  const showJoinOnceModal = () => OrderStore.setShowViralItemJoinOnceModal(true);

  /** Returns `undefined` if the user can join the team. Otherwise, returns a function that shows the reason. */
  async function findJoinRefusal({ itemInfo, selectedOption }: Order) {
    const { itemId, isNewUserOnlyItem, isViralItem, isMartItem, isLotteryItem } = itemInfo;
    // `hasValidPurchase` matters only for items reserved for new users. For other items this is
    // false even if the user has bought before.
    const isExistingBuyer = isNewUserOnlyItem && hasValidPurchase();
    if (selectedOption?.isViralOption && isViralItem) {
      // `||` awaits the lookup for deleted accounts only if the first test has not already
      // refused. The lookup is not limited to items for new users.
      if (isExistingBuyer || (await hasDeletedAccountPurchased())) return showNewMembersOnly;
      if (hasPurchasedViralOption(itemId)) return showJoinOnceModal;
      if (await hasDeletedAccountPurchasedViralItem(itemId)) return showJoinOnceModal;
      if (isMartItem && hasJoinedTeamOf(itemId)) return showJoinOnceModal;
    }
    // This is not an `else` branch, so an item that is both viral and a lottery item has to pass
    // both blocks.
    if (isLotteryItem) {
      if (isExistingBuyer) return showNewMembersOnly;
      if (hasJoinedTeamOf(itemId)) return showJoinOnceModal;
      if (await hasDeletedAccountPurchasedLotteryItem(itemId)) return showNewMembersOnly;
    }
    return undefined;
  }

  async function validateAndOpenCheckout() {
    const cartItem = getCurrentCartItem();
    const { itemInfo, optionIndices, selectedOption } = cartItem;
    const groups = itemInfo.optionsInfo?.totalOptions.length;
    // Each group needs one key. With two groups, `{ 0: 3 }` has one key and the alert appears.
    // Without `optionsInfo`, `groups` is `undefined`, which no count equals, so the alert appears
    // as well.
    if (!optionIndices || Object.keys(optionIndices).length !== groups) return showMissingOptions();

    const { freeStoreItem } = itemInfo.characteristicItem ?? {};
    // A free store item leaves the function here without checkout. If it was entered through
    // `FreeStore_success`, it goes through the remaining checks like other items.
    if (freeStoreItem && itemInfo.enteringComponent !== 'FreeStore_success') {
      // Set the option first, because `ViralScreen` reads it when `freeStoreItem` changes.
      GameStore.setSelectedFreeStoreItemOption(selectedOption);
      return GameStore.setFreeStoreItem(itemInfo);
    }

    const hasJoinedNewEvent = UserStore.userInfo.permanentMarks?.didParticipateNewEvent;
    // Looks at the whole cart, so one entry that joins a team with a new-user item is enough.
    // Entries without `teamDealId` don't count.
    const joinsAsNewUser = OrderStore.currentUserOrdersList.some(
      ({ teamDealId, itemInfo: { isNewUserOnlyItem } }) => teamDealId && isNewUserOnlyItem,
    );
    if (joinsAsNewUser && (hasJoinedNewEvent || hasValidPurchase())) return showNewMembersOnly();
    // The joining rules apply only if the item names a team. A refusal also makes the points check
    // pointless, so that call is skipped.
    const showRefusal = cartItem.teamDealId ? await findJoinRefusal(cartItem) : undefined;
    const pointsAlert = showRefusal ? undefined : await getPointShortageAlert(cartItem);
    // If the user has left the page, the cart may hold another product.
    if (!navigation.isFocused()) return;
    if (showRefusal) return showRefusal();
    if (pointsAlert) return alert(...pointsAlert);

    // Either label is enough to mark the sale as `tenMinDeal`.
    const isTenMinDeal = [itemInfo.enteringComponent, itemInfo.initialComponent].some(
      (label) => entryPointOf(label).sale === 'tenMinDeal',
    );
    // A `tenMinDeal` sale is logged and may continue with several cart entries. Other sales stop
    // here unless the cart holds exactly one.
    if (isTenMinDeal)
      BackendApis.recordEventLog('ItemOrderRBSheet_tenMinDeal', 'User moved to order main');
    else if (!isOnlyProductInCart()) return showFailure();
    // Comes after the last check, so a refused purchase does not set this flag.
    OrderStore.updateUserOrderByIndex(OrderStore.currentItemIndex, { confirmedToCart: true });
    openCheckout(cartItem);
  }

  const handleSetSelectedOption = async () => {
    try {
      // The `await` is needed: without it, a rejected promise would bypass the `catch` below.
      await validateAndOpenCheckout();
    } catch (error) {
      leaveOrderBreadcrumb('useSetSelectedOption', getCurrentCartItem());
      reportFailure(error);
      showFailure();
    }
  };
  return { handleSetSelectedOption };
}
