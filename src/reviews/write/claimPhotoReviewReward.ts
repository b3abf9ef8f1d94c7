import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';

export const isFarmQuestReview = ({ enteringComponent }: { enteringComponent?: string }) =>
  enteringComponent === 'Grovio_PhotoReviewScreen';

/**
 * Claims the farming game's reward for a review with photos. After a failure, the user can retry in the game's list of
 * orders.
 */
export async function claimPhotoReviewReward(orderId: string) {
  const reviewItem = OrderStore.grovioPhotoReviewItemsInfo.find((each) => each.orderId === orderId);
  if (!reviewItem) return;
  const response = await BackendApis.recordGrovioPhotoReviewEvent(reviewItem._id);
  const isRejected = response?.status === 401;
  const isClaimed = response !== undefined && !isRejected;
  OrderStore.setGrovioPhotoReviewItemsInfo(
    OrderStore.grovioPhotoReviewItemsInfo.map((each) =>
      each.orderId === orderId ? { ...each, isReviewed: isClaimed, isUnpaid: !isClaimed } : each,
    ),
  );
  if (isRejected) alert('알람', '문제가 생겼습니다. 고객센터로 문의 바랍니다');
  else if (!isClaimed)
    alert(
      '물을 받았는지 확인하지 못했어요',
      '후기는 남아 있어요. 사진 후기 목록에서 다시 받아주세요.',
    );
}
