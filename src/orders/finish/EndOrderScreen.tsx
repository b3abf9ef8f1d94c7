/*
 * Shows the result screen after a payment. A cart purchase goes to its own screen; otherwise each
 * order gets a block with a text and buttons, followed by related products. Route params supply
 * the purchased orders and the state at the payment, while the order store supplies later changes
 * such as new team members. The dialogs for sharing, the seller's coupon and the cash back share
 * one state value, so at most one of them is visible.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RewardEnvelopeModal } from '../../missions/RewardEnvelopeModal';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { cashbackOf } from '../../stores/order/cashback';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { Divider } from '../../ui/screens/Divider';
import { ItemScreenTitleText } from '../../ui/screens/ItemScreenTitleText';
import { RelatedProductList } from '../RelatedProductList';
import { TeamDealShareModal } from '../sharing/TeamDealShareModal';
import { CartEndOrderScreen } from './CartEndOrderScreen';
import { getCurrentOrderState } from './classifyPurchase';
import { EndOrderBlock } from './EndOrderBlock';
import { endOrderTexts } from './endOrderTexts';
import { openOrders } from './openOrders';
import { RepurchaseCouponModalV2 } from './RepurchaseCouponModalV2';
import { useEndOrderModals } from './useEndOrderModals';

/** Returns the order's current state, but with the product and the option as they were at the payment. */
const withCurrentTeamAndCoupon = (order: Order): Order => {
  // Orders that aren't in the loaded list yet, as can happen right after the payment, are used as
  // they came in the route.
  const currentOrder =
    OrderStore.loadedUserOrdersList.find(({ _id }) => _id === order._id) ?? order;
  return { ...currentOrder, itemInfo: order.itemInfo, selectedOption: order.selectedOption };
};

/** Shows the result of a payment and the next steps. */
export function EndOrderScreen() {
  const { currentOrders = [] } = useRouteParams('EndOrderScreen');
  // The first order decides for the whole purchase. An empty list leads to the general screen,
  // which then shows no order blocks.
  return currentOrders[0]?.itemInfo.characteristicItem?.isCartOrder ? (
    <CartEndOrderScreen orders={currentOrders} />
  ) : (
    // Remounts the screen for each new order, so that no state of the previous order remains.
    <GeneralEndOrderScreen key={currentOrders[0]?._id} />
  );
}

const GeneralEndOrderScreen = observer(function GeneralEndOrderScreen() {
  const { currentOrders = [], orderState = 'individualTenKPurchase' } =
    useRouteParams('EndOrderScreen');
  const navigation = useAppNavigation();
  // Recomputed on each render. As an observer, the component renders again when the loaded orders
  // change, so a restarted or completed team appears without reopening the screen.
  const orders = currentOrders.map(withCurrentTeamAndCoupon);
  const [firstOrder] = orders;
  const firstOrderId = firstOrder?._id;
  const [isFirstPayed, setIsFirstPayed] = useState(false);
  // The share dialog also requires that the first order's current state still equals the state
  // from the payment. If the team has changed state since then, the dialog stays hidden even while
  // openModal says share.
  const { openModal, setOpenModal, couponSeller } = useEndOrderModals(firstOrder, orderState);
  // A ref, because noting that the coupon was shown affects the next press and not the display.
  const hasSeenCoupon = useRef(false);

  useEffect(() => {
    if (!firstOrderId) return;
    // Status 200 counts as a first purchase only if the response has no data. A missing response
    // leaves the flag false, and the texts use the normal wording.
    BackendApis.checkWhetherFirstPayed(firstOrderId).then((response) =>
      setIsFirstPayed(response?.status === 200 && !response.data),
    );
  }, [firstOrderId]);
  // Runs on each focus, so returning from another screen refreshes the orders as well. The
  // callback has to stay the same between renders, or the effect would clean up and refetch after
  // each of them. The cleanup resets the flag when the screen loses focus or unmounts.
  useFocusEffect(
    useCallback(() => {
      OrderStore.refetchUserOrdersList();
      return () => UserStore.setIsBackgroundForNecessaryUtils(false);
    }, []),
  );

  const isOverProduced = orderState === 'isOverProducedItem';
  const close = () => setOpenModal(undefined);

  // Leaving by the header and continuing to shop both set the flag for a recent purchase before
  // they navigate, so the next screen can already read it.
  const leaveScreen = () => {
    UserStore.setIsJustPurchasedUser(true);
    navigation.goBack();
  };
  const continueShopping = () => {
    UserStore.setIsJustPurchasedUser(true);
    navigation.navigate('MainBottomTabNavigator');
  };
  // After a purchase with a bonus draw, the first press opens the seller's coupon if there is one.
  // The ref is set before that, so the second press continues to the main tabs. In the other
  // states the first press already continues.
  const handleContinue = () => {
    if (!isOverProduced || !couponSeller || hasSeenCoupon.current) return continueShopping();
    hasSeenCoupon.current = true;
    setOpenModal('coupon');
  };
  // The state is worked out for each order, so blocks of the same purchase can differ. A state
  // without an entry in the texts gives undefined, and its block shows no message.
  return (
    <View style={styles.screen}>
      <BasicHeader border onPressBack={leaveScreen} title="구매 완료" />
      <RelatedProductList
        header={
          <View>
            {orders.map((order) => (
              <EndOrderBlock
                key={order._id}
                onPressDetail={() => openOrders(navigation, currentOrders)}
                onPressContinue={handleContinue}
                order={order}
                orderState={getCurrentOrderState(orderState, order)}
                text={endOrderTexts[getCurrentOrderState(orderState, order)]?.(order, isFirstPayed)}
              />
            ))}
            <Divider />
            <ItemScreenTitleText
              text={`${UserStore.userInfo.userName}님이 좋아할 상품을 준비했어요!`}
            />
          </View>
        }
        isFrom="TeamOrderEndScreen_RelatedItems"
        itemId={firstOrder?.itemInfo.itemId ?? ''}
        source="endOrderScreen"
        type="EndOrderScreen"
      />
      {firstOrder && (
        <TeamDealShareModal
          order={firstOrder}
          setShowModal={close}
          showModal={
            openModal === 'share' && getCurrentOrderState(orderState, firstOrder) === orderState
          }
        />
      )}
      {couponSeller && (
        <RepurchaseCouponModalV2
          dealType={firstOrder?.itemInfo.characteristicItem?.dealType}
          sellerInfo={couponSeller}
          setShowModal={close}
          showModal={openModal === 'coupon'}
        />
      )}
      {firstOrder?.itemInfo.isCashbackItem && (
        <RewardEnvelopeModal
          close={close}
          isCashbackPurchase
          rewardAmountForDisplay={cashbackOf(firstOrder)}
          visible={openModal === 'envelope'}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
