/*
 * Lets the user request a return or exchange by choosing a path of reasons and adding details and
 * photos. `submit` checks the input and then runs `requestReturn`, one request at a time, whose
 * result decides whether the screen closes, shows an error or stays as it is. The selected path is
 * the central state: it determines the refund, the required inputs and the content of the request.
 * An order whose refund has changed goes up through `onRefundChanged` and comes back as the
 * `order` prop.
 */
import { useMemo, useState } from 'react';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { announce } from '../../platform/announce';
import { alert } from '../../platform/dialogs';
import type { ReasonNode } from '../../stores/order/buildReasonTree';
import { calculateRefund, isReturnTooExpensive } from '../../stores/order/calculateRefund';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { PhotoPickerRow } from '../../ui/inputs/PhotoPickerRow';
import { ReasonRows } from '../../ui/inputs/ReasonRows';
import { usePhotoPicker } from '../../ui/inputs/usePhotoPicker';
import { BlackText } from '../../ui/text/BlackText';
import { ClaimForm, type ClaimProps, fixedRefundInfo } from './ClaimForm';
import { getOrderIfRefundChanged, showRefundChanged } from './getOrderIfRefundChanged';
import { sendClaim } from './pendingClaims';
import { getRefundReasons, isFreshFood } from './reasonTree';

/**
 * Takes the message before the title, unlike `alert`, so that the title can be left out.
 */
const showNotice = (message: string, title = '반품 및 교환 안내') => alert(title, message);

export function ReturnRequestForm({ order, onRefundChanged }: ClaimProps) {
  const { largeCategoryId, mediumCategoryId, itemRefundReasonData } =
    useRouteParams('RefundApplication');
  const closeScreen = useCloseScreen();
  const [isBusy, run] = useOneAtATime();
  // Keeps the same nodes between renders until the data or categories change, since
  // `selectedReasons` holds nodes of this tree.
  const reasons = useMemo(
    () => getRefundReasons(itemRefundReasonData, { largeCategoryId, mediumCategoryId }),
    [itemRefundReasonData, largeCategoryId, mediumCategoryId],
  );
  /** The main reason, followed by more specific reasons. */
  const [selectedReasons, setSelectedReasons] = useState<ReasonNode[]>([]);
  const [detail, setDetail] = useState('');
  const photoPicker = usePhotoPicker({
    deniedMessage: '환불 신청을 위한 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요',
    limitTitle: '구매후기 사진 업로드 제한',
  });
  const { photos, isPicking } = photoPicker;

  /** Returns `true` to close the form, `false` to show an error, and `undefined` to keep the form open. */
  async function requestReturn() {
    // Fills missing levels with empty strings: a path of two reasons is sent with an empty
    // `subSubRefundReason`.
    const [refundReason = '', subRefundReason = '', subSubRefundReason = ''] = selectedReasons.map(
      ({ name }) => name,
    );
    // The refund depends on the main reason only, which is also what `ClaimForm` receives as
    // `reason`. `reasonId` is always taken from the second level, even if a third was selected.
    const response = await sendClaim({
      orderId: order._id!,
      title: order.itemInfo.itemTitle,
      payedAt: order.payedAt,
      info: {
        refundReason,
        subRefundReason,
        subSubRefundReason,
        ...fixedRefundInfo,
        largeCategoryId,
        refundDetailedReason: detail,
        refundAmount: calculateRefund(order, refundReason).refund,
      },
      status: 'refunding',
      parcel: { itemId: order.itemInfo.itemId, reasonId: selectedReasons[1]?.id, photos },
    });
    // Comes before the other checks, so that a changed refund leads to another look at the form
    // and not to an error. The parent only swaps the order, so while its status still leads to
    // this form, the reasons, details and photos are kept.
    const changedOrder = getOrderIfRefundChanged(response);
    if (changedOrder) {
      onRefundChanged(changedOrder);
      showRefundChanged(changedOrder, refundReason);
      return undefined;
    }
    // Returns `true` although nothing was requested: the notice has explained the situation, and
    // `false` would add a general error to it.
    if (response?.data?.checkedStatus === 'exchanged') {
      showNotice('이미 교환이 완료된 주문이에요. 자세한 내용은 주미보 고객센터로 문의해주세요.');
      return true;
    }
    if (response?.status === 2000) announce('교환 및 반품을 신청했어요.');
    // Without a response the outcome is unknown, so the form closes, but without announcing
    // success. A response with another status, such as 400, gives `false`.
    return !response || response.status === 2000;
  }

  function submit() {
    const lastReason = selectedReasons.at(-1);
    // The path needs two levels or more and has to end at a reason without children. '단순 변심' with
    // '상품이 마음에 들지 않음' has two, but is still incomplete because a third level follows.
    if (selectedReasons.length < 2 || lastReason?.reasons.length)
      return showNotice('아직 선택하지 않은 항목이 있어요. 다시 확인해주세요.');
    // Text is required by the specific reasons only, while a photo can be required at any level.
    // Details made only of spaces count as missing.
    if (selectedReasons.slice(1).some(({ needsText }) => needsText) && !detail.trim())
      return showNotice('상세 내용을 입력해주세요.');
    if (selectedReasons.some(({ needsPhoto }) => needsPhoto) && !photos.length)
      return showNotice('증빙 사진을 첨부해주세요.');
    run(async () => {
      const isAccepted = await requestReturn();
      // `undefined` must match neither branch, hence the strict comparison with `false` below.
      if (isAccepted) closeScreen();
      else if (isAccepted === false)
        showNotice('문제가 발생했어요. 잠시 후 다시 시도해주세요.', '반품 및 교환신청 실패');
    });
  }

  return (
    <ClaimForm
      detail={detail}
      hasPhotos={photos.length > 0}
      // Users can't submit while photos are loading, because the request would lack these photos.
      isBusy={isBusy || isPicking}
      onChangeDetail={setDetail}
      onSubmit={submit}
      order={order}
      question="어떤 문제가 있나요?"
      reason={selectedReasons[0]?.name ?? ''}
      solution={fixedRefundInfo.refundSolution}
      title="교환 및 반품 신청"
    >
      {isFreshFood(mediumCategoryId) && (
        <BlackText
          fontWeight="bold"
          lineHeight={20}
          text="* 신선식품은 단순 변심으로 인한 교환/반품이 불가능합니다."
        />
      )}
      <ReasonRows
        selected={selectedReasons}
        isDisabled={({ name }) => isReturnTooExpensive(order, name)}
        onSelect={setSelectedReasons}
        reasons={reasons}
      />
      <PhotoPickerRow {...photoPicker} />
    </ClaimForm>
  );
}
