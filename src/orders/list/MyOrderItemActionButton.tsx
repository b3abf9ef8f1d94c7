/*
 * Decides which actions an order offers and carries them out. The status, the kind of item and the
 * days since delivery feed a table of buttons, and the component renders the rows of that table
 * that apply. Actions that take time report through the `setIsLoading` of the parent, which
 * disables the buttons here until the work is done. Shipment tracking is the exception: it keeps
 * its own state and shows its progress in a modal.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { DeliveryInfo, Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { canBeReviewed, describeReviewReward, openReview } from '../../reviews/write/openReview';
import { getCourierDeliveredAt } from '../../stores/order/getDeliveredAt';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { hasGatheringEnded } from '../../teams/gatheringWindow';
import { toKoreanTime } from '../../text/toKoreanTime';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { confirmWithdrawClaim } from '../claims/confirmWithdrawClaim';
import { MartCallServiceButton } from '../claims/MartCallServiceButton';
import { callMartByPhone } from './callMartByPhone';
import { MyOrderItemTeamButton } from './MyOrderItemTeamButton';
import { ShippingTrackingModal } from './ShippingTrackingModal';
import { useCancelOrder } from './useCancelOrder';

const dayMs = 86_400_000;
/**
 * The result is a fraction, not a count of whole days: 36 hours give 1.5. It uses the server's
 * clock, so a wrong clock on the device doesn't move the limits below.
 */
const daysSince = (time?: string) => (serverNow() - toKoreanTime(time).valueOf()) / dayMs;

interface Props {
  item: Order;
  isLoading: boolean;
  /**
   * The flag belongs to the parent, so an action started here also affects what the parent draws.
   */
  setIsLoading: (isLoading: boolean) => void;
}

export const MyOrderItemActionButton = observer(function MyOrderItemActionButton({
  item,
  isLoading,
  setIsLoading,
}: Props) {
  const navigation = useAppNavigation();
  const onPressCancelOrder = useCancelOrder(item, setIsLoading);
  const [isTracking, setIsTracking] = useState(false);
  // Stays `undefined` while tracking data is being fetched, which the modal takes as its loading
  // state.
  const [deliveryInfo, setDeliveryInfo] = useState<DeliveryInfo>();
  // An order without a status counts as `pre-pay`, which matches none of the status lists below.
  const { _id, status = 'pre-pay', itemInfo, teamDealInfo } = item;
  const daysSinceDelivery = daysSince(getCourierDeliveredAt(item));
  const isGroupPurchase = teamDealInfo?.permanentMarks?.characteristicItem?.isGroupPurchaseItem;

  // Opens the return form after fetching what it needs: the categories of the item and the reasons
  // to choose from.
  async function openReturnForm() {
    // Exactly 30 days still pass, and 30.5 days are refused. The check comes before the loading
    // flag is set, so a refusal leaves the card usable.
    if (daysSinceDelivery > 30)
      return alert(
        '알림',
        '배송 완료 후 30일이 경과한 상품은 교환 및 반품 신청을 할 수 없습니다.\n자세한 내용은 주미보 고객센터로 문의해주세요.',
      );
    setIsLoading(true);
    BackendApis.recordEventLog(`refundRequestButton_${status}`, `refundRequest_${_id}`);
    // The two requests don't depend on each other, so they run at the same time and the wait is
    // only as long as the slower one.
    const [category, reasons] = await Promise.all([
      BackendApis.getItemCategoryInfo(itemInfo.itemId),
      BackendApis.getClaimReasons(50),
    ]);
    setIsLoading(false);
    // The user may have left the screen during the requests. Without this check, the form would
    // open on top of whatever they are looking at now.
    if (!navigation.isFocused()) return;
    // The form still opens when the category is missing from the response, with 0 for both ids.
    const { largeCategoryId = 0, mediumCategoryId = 0 } = category?.data?.categoryInfo ?? {};
    navigation.navigate('RefundApplication', {
      item,
      largeCategoryId,
      mediumCategoryId,
      itemRefundReasonData: onlyRecords(reasons?.data, 'id', 'description'),
    });
  }

  function changeAddress() {
    // The button is shown only for these two statuses. The check also narrows the type of
    // `status`, which is passed on as `origin` below.
    if (status !== 'team-gathering' && status !== 'pre-shipping') return undefined;
    if (item.excelDownloadedAt)
      return alert(
        '',
        '이미 등록하신 배송주소로 배송과정이 진행되고 있어 배송지 변경을 할 수 없습니다. 양해 부탁드립니다.',
      );
    // The address of this order becomes the default address in the store before the address screen
    // opens. An order without an address puts an empty one there.
    UserStore.setUserDefaultAddressInfo(item.addressInfo ?? {});
    navigation.navigate('ShippingAddress', { origin: status, orderId: _id });
  }

  async function track() {
    // Clears the result of an earlier call first, so that the modal opens in its loading state and
    // not with old data.
    setDeliveryInfo(undefined);
    setIsTracking(true);
    const response = await BackendApis.getShippingInfo([_id!]);
    // Only status 200 with data counts as success. In that case the modal stays open and switches
    // from loading to the result.
    if (response?.status === 200 && response.data) return setDeliveryInfo(response.data);
    // Closes the modal before the failure message, which is shown only if the user is still on
    // this screen.
    setIsTracking(false);
    if (navigation.isFocused()) alert('', '배송 정보를 조회할 수 없습니다.');
  }

  // From day 61 on, the tracking button stays visible but is disabled, and its label says that the
  // delivery is complete.
  const isLongDelivered = daysSinceDelivery >= 61;
  // While a team gathers, a group purchase item blocks the change until the gathering has ended,
  // and other items allow it. Before shipping, both mart items and group purchase items block it.
  // For example, a group purchase that is still gathering gives `false || false`, so there is no
  // button.
  const canChangeAddress =
    status === 'team-gathering'
      ? !isGroupPurchase || hasGatheringEnded(item)
      : status === 'pre-shipping' && !itemInfo.isMartItem && !isGroupPurchase;
  // Each row holds whether to show the button, its label, its handler and optionally whether it is
  // disabled. The order of the rows is the order on screen. The label also serves as the React
  // key, so two rows must not share one.
  const buttons: [boolean, string, () => void, boolean?][] = [
    [['arrived', 'reviewed'].includes(status), '교환/반품', openReturnForm],
    [
      ['team-gathering', 'pre-shipping', 'shipping'].includes(status),
      '취소하기',
      onPressCancelOrder,
    ],
    [canChangeAddress, '배송지 변경', changeAddress],
    [status === 'refunding', '반품신청 철회', () => confirmWithdrawClaim(item, setIsLoading)],
    [
      status !== 'team-gathering' && !itemInfo.isMartItem,
      '문의하기',
      () => navigation.navigate('AddOrderQuestionScreen', { origin: status, orderInfo: item }),
    ],
    [
      ['shipping', 'arrived', 'reviewed'].includes(status) && !itemInfo.isMartItem,
      isLongDelivered ? '배송완료' : '배송조회',
      track,
      isLongDelivered,
    ],
  ];

  // Mart items get a call button in place of the question button, and neither appears while a team
  // is gathering. The call button has no `disabled` prop here, so its handler checks `isLoading`
  // itself.
  return (
    <View style={styles.actions}>
      <View style={styles.row}>
        {buttons.map(
          ([isShown, text, onPress, disabled]) =>
            isShown && (
              <Touchable
                disabled={disabled || isLoading}
                key={text}
                onPress={onPress}
                style={[styles.button, disabled && styles.disabled]}
              >
                <TextAtom color={ColorPalette.gray70} text={text} />
              </Touchable>
            ),
        )}
      </View>
      {status !== 'team-gathering' && itemInfo.isMartItem && (
        <MartCallServiceButton onPress={() => !isLoading && callMartByPhone(item, setIsLoading)} />
      )}
      {canBeReviewed(item) && (
        <Touchable
          disabled={isLoading}
          onPress={() => openReview(navigation, item)}
          style={[styles.button, styles.red]}
        >
          <TextAtom
            color={ColorPalette.red}
            fontWeight="bold"
            text={describeReviewReward(item) ?? '후기 남기기'}
          />
        </Touchable>
      )}
      {status === 'team-gathering' && (
        <MyOrderItemTeamButton isLoading={isLoading} item={item} setIsLoading={setIsLoading} />
      )}
      <ShippingTrackingModal
        isLoading={!deliveryInfo}
        setShowModal={setIsTracking}
        shippingInfo={deliveryInfo}
        shippingStartedAt={item.shippingCheckedAt}
        showModal={isTracking}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  actions: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 6,
  },
  disabled: { opacity: 0.5 },
  red: { borderColor: ColorPalette.red },
});
