import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShare } from '../../links/useShare';
import { useShareLinks } from '../../links/useShareLinks';
import { RewardEnvelopeModal } from '../../missions/RewardEnvelopeModal';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { amountToPay } from '../../stores/order/amountToPay';
import { cashbackOf } from '../../stores/order/cashback';
import { UserStore } from '../../stores/UserStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { Divider } from '../../ui/Divider';
import { ItemScreenTitleText } from '../../ui/ItemScreenTitleText';
import { RelatedProductList } from '../RelatedProductList';
import { TeamDealShareModal } from '../sharing/TeamDealShareModal';
import { CartEndOrderScreen } from './CartEndOrderScreen';
import { DealOrderBarPurchaseIndicator } from './DealOrderBarPurchaseIndicator';
import { EndButton } from './EndButton';
import { EndOrderItemSummaryComponent } from './EndOrderItemSummaryComponent';
import { EndOrderTextBlock } from './EndOrderTextBlock';
import { endTexts } from './endTexts';
import { openOrders } from './openOrders';
import { RepurchaseCouponModalV2 } from './RepurchaseCouponModalV2';
import { useEndModals } from './useEndModals';

/** What was bought stays as it was paid, but a friend may have joined since, and the seller's coupon arrived. */
const asItIsNow = (order: Order): Order => {
  const latest = OrderStore.loadedUserOrdersList.find(({ _id }) => _id === order._id) ?? order;
  return { ...latest, itemInfo: order.itemInfo, selectedOption: order.selectedOption };
};

/** What the payment has achieved, and what the buyer can do next. */
export function EndOrderScreen() {
  const { currentOrders = [] } = useRouteParams('EndOrderScreen');
  return currentOrders[0]?.itemInfo.characteristicItem?.isCartOrder ? (
    <CartEndOrderScreen orders={currentOrders} />
  ) : (
    <GeneralEndOrderScreen />
  );
}

const GeneralEndOrderScreen = observer(function GeneralEndOrderScreen() {
  const { currentOrders = [], orderState = 'individualTenKPurchase' } =
    useRouteParams('EndOrderScreen');
  const navigation = useAppNavigation();
  const links = useShareLinks();
  const share = useShare();
  const orders = currentOrders.map(asItIsNow);
  const [first] = orders;
  const firstId = first?._id;
  const [isFirstPayed, setIsFirstPayed] = useState(false);
  const { opened, setOpened, couponFrom } = useEndModals(first, orderState);
  /** Whose link is shared. */
  const [shared, setShared] = useState(firstId);
  const hasSeenCoupon = useRef(false);

  useEffect(() => {
    if (!firstId) return;
    BackendApis.checkWhetherFirstPayed(firstId).then((answer) =>
      setIsFirstPayed(answer?.status === 200 && !answer.data),
    );
  }, [firstId]);
  useFocusEffect(
    useCallback(() => {
      OrderStore.renewUserOrdersList();
      return () => UserStore.setIsBackgroundForNecessaryUtils(false);
    }, []),
  );

  const isOverProduced = orderState === 'isOverProducedItem';
  const isGathering = orderState === 'openingTeam' || orderState === 'joiningTeam';
  const close = () => setOpened(undefined);

  const goOnShopping = () => {
    UserStore.setIsJustPurchasedUser(true);
    navigation.navigate('MainBottomTabNavigator');
  };
  const goOn = () => {
    if (!isOverProduced || !couponFrom || hasSeenCoupon.current) return goOnShopping();
    hasSeenCoupon.current = true;
    setOpened('coupon');
  };
  const shareForBonus = () =>
    share(async () => {
      const { _id: userId } = UserStore.userInfo;
      const screen = 'TimeDealScreen';
      const link = await links.createDynamicTenKDealLink({
        userId,
        shareType: 'dynamicLink',
        eventDealCategory: screen,
        eventDealCategoryLeftTime: first?.itemInfo.itemId,
      });
      const report = { shareType: screen, zumivoUserId: userId, linkType: 'dynamicLink' };
      UserStore.uploadUserLinkUsage(link, report, 'generated');
      return `보기만 해도 사장님이 보너스 상품을 넣어준대요! 망설이면 품절되는 주미보 순삭특가 보러가기:  ${link}`;
    });

  const blockOf = (order: Order) => {
    const text = endTexts[orderState]?.(order, isFirstPayed);
    return (
      <View key={order._id} style={styles.order}>
        {text && <EndOrderTextBlock order={order} text={text} />}
        {isOverProduced && (
          <View style={styles.buttons}>
            <EndButton isMain onPress={shareForBonus} text="친구에게 공유하고 보너스 받기" />
          </View>
        )}
        {isGathering && order.itemInfo.characteristicItem?.isDealOngoing === true && (
          <DealOrderBarPurchaseIndicator />
        )}
        <View style={styles.buttons}>
          {isGathering ? (
            <>
              <EndButton onPress={goOnShopping} text="계속 쇼핑하기" />
              <EndButton
                isMain
                onPress={() => {
                  setShared(order._id);
                  setOpened('share');
                }}
                text="링크 공유하기"
              />
            </>
          ) : (
            <>
              <EndButton
                onPress={() => openOrders(navigation, currentOrders)}
                text="주문 상세보기"
              />
              <EndButton isMain onPress={goOn} text="계속 쇼핑하기" />
            </>
          )}
        </View>
        <EndOrderItemSummaryComponent
          mainText={order.itemInfo.itemTitle}
          onPress={() => openOrders(navigation, [order])}
          price={amountToPay([order])}
          shippingFee={order.shippingFee}
          text1={order.addressInfo?.postcodeAddress}
        />
      </View>
    );
  };

  const sharedOrder = orders.find(({ _id }) => _id === shared);
  return (
    <View style={styles.screen}>
      <BasicHeader border onPressBack={goOnShopping} title="구매 완료" />
      <RelatedProductList
        header={
          <View>
            {orders.map(blockOf)}
            <Divider />
            <ItemScreenTitleText
              text={`${UserStore.userInfo.userName}님이 좋아할 상품을 준비했어요!`}
            />
          </View>
        }
        isFrom="TeamOrderEndScreen_RelatedItems"
        itemId={first?.itemInfo.itemId ?? ''}
        source="endOrderScreen"
        type="EndOrderScreen"
      />
      {sharedOrder && (
        <TeamDealShareModal
          order={sharedOrder}
          setShowModal={close}
          showModal={opened === 'share'}
        />
      )}
      {couponFrom && (
        <RepurchaseCouponModalV2
          dealType={first?.itemInfo.characteristicItem?.dealType}
          sellerInfo={couponFrom}
          setShowModal={close}
          showModal={opened === 'coupon'}
        />
      )}
      {first?.itemInfo.isCashbackItem && (
        <RewardEnvelopeModal
          close={close}
          isCashbackPurchase
          rewardAmountForDisplay={cashbackOf(first)}
          visible={opened === 'envelope'}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  order: { gap: 20, paddingTop: 8, paddingBottom: 24 },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
});
