import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { amountToPay } from '../../stores/order/amountToPay';
import { UserStore } from '../../stores/UserStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';
import { Touchable } from '../../ui/Touchable';
import { TeamDealShareModal } from '../sharing/TeamDealShareModal';
import { EndOrderItemSummaryComponent } from './EndOrderItemSummaryComponent';
import { EndOrderTextBlock } from './EndOrderTextBlock';
import { endTexts } from './endTexts';
import { openOrders } from './openOrders';

/** What the payment has achieved, and what the buyer can do next. */
export const EndOrderScreen = observer(function EndOrderScreen() {
  const { currentOrders = [], orderState = 'individualTenKPurchase' } =
    useRouteParams('EndOrderScreen');
  const navigation = useAppNavigation();
  const firstId = currentOrders[0]?._id;
  const [isFirstPayed, setIsFirstPayed] = useState(false);

  useEffect(() => {
    if (!firstId) return;
    BackendApis.checkWhetherFirstPayed(firstId).then((answer) =>
      setIsFirstPayed(answer?.status === 200 && !answer.data),
    );
  }, [firstId]);
  useFocusEffect(useCallback(() => () => UserStore.setIsBackgroundForNecessaryUtils(false), []));

  // The buyer who has opened a team is shown at once how to fill it.
  const isGathering = orderState === 'openingTeam' || orderState === 'joiningTeam';
  const [isSharing, setIsSharing] = useState(orderState === 'openingTeam');

  const goOnShopping = () => {
    UserStore.setIsJustPurchasedUser(true);
    navigation.navigate('MainBottomTabNavigator');
  };
  /** A friend may have joined since the payment. */
  const asItIsNow = (order: Order) =>
    OrderStore.loadedUserOrdersList.find(({ _id }) => _id === order._id) ?? order;

  return (
    <View style={styles.screen}>
      <BasicHeader border onPressBack={goOnShopping} title="구매 완료" />
      <ScrollView contentContainerStyle={styles.content}>
        {currentOrders.map(asItIsNow).map((order) => {
          const text = endTexts[orderState]?.(order, isFirstPayed);
          return (
            <View key={order._id} style={styles.order}>
              {text && <EndOrderTextBlock order={order} text={text} />}
              <EndOrderItemSummaryComponent
                mainText={order.itemInfo.itemTitle}
                onPress={() => openOrders(navigation, [order])}
                price={amountToPay([order])}
                shippingFee={order.shippingFee}
                text1={order.addressInfo?.postcodeAddress}
              />
            </View>
          );
        })}
        <View style={styles.buttons}>
          {isGathering ? (
            <>
              <EndButton onPress={goOnShopping} text="계속 쇼핑하기" />
              <EndButton isMain onPress={() => setIsSharing(true)} text="링크 공유하기" />
            </>
          ) : (
            <>
              <EndButton
                onPress={() => openOrders(navigation, currentOrders)}
                text="주문 상세보기"
              />
              <EndButton isMain onPress={goOnShopping} text="계속 쇼핑하기" />
            </>
          )}
        </View>
      </ScrollView>
      {isGathering && currentOrders[0] && (
        <TeamDealShareModal
          order={asItIsNow(currentOrders[0])}
          setShowModal={setIsSharing}
          showModal={isSharing}
        />
      )}
    </View>
  );
});

const EndButton = ({
  text,
  onPress,
  isMain = false,
}: {
  text: string;
  onPress: () => void;
  isMain?: boolean;
}) => (
  <Touchable onPress={onPress} style={[styles.button, isMain && styles.main]}>
    <TextAtom
      color={isMain ? ColorPalette.white : ColorPalette.red}
      fontWeight="bold"
      text={text}
    />
  </Touchable>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { paddingBottom: 32 },
  order: { gap: 20, paddingTop: 8, paddingBottom: 20 },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderWidth: 1,
    borderColor: ColorPalette.red,
    borderRadius: 8,
  },
  main: { flex: 2, backgroundColor: ColorPalette.red },
});
