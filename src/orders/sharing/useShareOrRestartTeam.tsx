/*
 * Decides what the button of an unfinished team does: it opens the share dialog while the team is
 * gathering and restarts the team after its time has ended. A successful restart updates the order
 * in the lists and then opens the same dialog, so that the user can invite friends at once. The
 * caller must render `modal` and shows the loading state through `setIsLoading`.
 */
import { useRef, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { updateOrderInLists } from '../../stores/order/orderUpdates';
import { serverNow } from '../../stores/serverClock';
import { hasGatheringEnded } from '../../teams/gatheringWindow';
import { useFocusCheck } from '../../ui/hooks/useFocusCheck';
import { useCancelOrder } from '../list/useCancelOrder';
import { TeamDealShareModal } from './TeamDealShareModal';

/** `onPress` shares the link of an incomplete team, or restarts an expired team. */
export function useShareOrRestartTeam(order: Order, setIsLoading: (isLoading: boolean) => void) {
  const [isSharing, setIsSharing] = useState(false);
  // A ref is enough, because the value is only read on closing and doesn't affect what is
  // rendered.
  const hasRestarted = useRef(false);
  const isFocused = useFocusCheck();
  const cancelOrder = useCancelOrder(order, setIsLoading);
  const { _id, itemInfo, teamDealId, teamDealInfo, characteristicItem } = order;
  const hasEnded = hasGatheringEnded(order);

  async function restart() {
    setIsLoading(true);
    const stock = await BackendApis.checkItemSoldOut(itemInfo.itemId, characteristicItem?.dealType);
    // Only a confirmed sold-out answer stops here. If the check itself fails, the restart is still
    // attempted.
    if (stock?.status === 2000 && stock.data?.soldOut) {
      setIsLoading(false);
      return alert(
        '',
        '해당 상품 주문량이 많아 품절되었습니다. 재입고 이후에 팀구매를 다시 도전하거나 결제를 취소해주세요.',
      );
    }
    if (itemInfo.isUnrestartableItem) {
      setIsLoading(false);
      return alert(
        '',
        '해당 상품은 팀구매 재시작이 불가능합니다. 결제를 취소하시겠습니까? 카드사에 따라 환불까지 영업일 1~3일 소요됩니다.',
        [
          { text: '결제 취소하기', onPress: cancelOrder },
          { text: '돌아가기', style: 'cancel' },
        ],
      );
    }
    const response = await BackendApis.restartEndedTeamDeal(teamDealId!, _id!);
    setIsLoading(false);
    // Both codes count as success. Anything else, including no answer, leaves the order unchanged.
    if (response?.status !== 200 && response?.status !== 2001)
      return alert('', '팀구매 재시작 과정에서 오류가 발생했습니다. 잠시 후 다시 시도해주세요.');
    // Uses the server's time, so that a wrong clock on the device doesn't shift the team's new
    // start.
    const restartedAt = new Date(serverNow()).toISOString();
    updateOrderInLists(_id!, {
      isFinishedGathering: false,
      teamDealInfo: { ...teamDealInfo!, restartedAt },
    });
    hasRestarted.current = true;
    // Doesn't open the dialog if the user has left the screen during the requests.
    setIsSharing(isFocused());
  }

  /** If the user has restarted the team, shows the team again in the friends' feed. */
  function closeSharing() {
    setIsSharing(false);
    if (hasRestarted.current) BackendApis.renewUserPurchaseFeed(teamDealId!);
    // Reset so that closing the dialog again later doesn't renew the feed a second time.
    hasRestarted.current = false;
  }

  return {
    hasEnded,
    onPress: hasEnded ? restart : () => setIsSharing(true),
    modal: <TeamDealShareModal order={order} setShowModal={closeSharing} showModal={isSharing} />,
  };
}
