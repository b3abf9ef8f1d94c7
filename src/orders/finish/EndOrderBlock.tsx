/*
 * Renders one purchased order on the screen after the payment: banner, result text, buttons and a
 * summary. The order state decides which buttons appear. While a team is still gathering, they
 * continue shopping and share the link or restart the team; otherwise they open the order or
 * continue shopping. A product with a bonus draw gets an extra share button above these.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShare } from '../../links/useShare';
import { useShareLinkMakers } from '../../links/useShareLinkMakers';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { Order, OrderState } from '../../net/records/Order';
import { getAmountPaid } from '../../stores/order/getAmountToPay';
import { UserStore } from '../../stores/UserStore';
import { useShareOrRestartTeam } from '../sharing/useShareOrRestartTeam';
import { DealOrderBarPurchaseIndicator } from './DealOrderBarPurchaseIndicator';
import { EndOrderButton } from './EndOrderButton';
import { EndOrderItemSummaryComponent } from './EndOrderItemSummaryComponent';
import { EndOrderTextBlock } from './EndOrderTextBlock';
import type { EndOrderText } from './endOrderTexts';
import { FarmBanner } from './FarmBanner';
import { openOrders } from './openOrders';

interface Props {
  order: Order;
  orderState: OrderState;
  /**
   * Without a text the block simply leaves out the result message.
   */
  text?: EndOrderText;
  /**
   * Supplied by the parent for the detail button. The summary box below doesn't use it and opens
   * just this block's order.
   */
  onPressDetail: () => void;
  onPressContinue: () => void;
}

/**
 * Returns a press handler for the bonus share button. The message is built inside the callback
 * given to the share function, so the link is created on demand and not when the block renders.
 */
function useShareForBonus({ itemInfo }: Order) {
  const links = useShareLinkMakers();
  const share = useShare();
  return () =>
    share(async () => {
      // Read at the time of the share, so the link carries the user who is signed in then.
      const { _id: userId } = UserStore.userInfo;
      const screen = 'TimeDealScreen';
      // The product's id travels in the field named for the time left. The tests check this
      // mapping, so it must not be replaced by a time.
      const link = await links.createDynamicTenKDealLink({
        userId,
        shareType: 'dynamicLink',
        eventDealCategory: screen,
        eventDealCategoryLeftTime: itemInfo.itemId,
      });
      const report = { shareType: screen, zumivoUserId: userId, linkType: 'dynamicLink' };
      // Not awaited, so the message doesn't wait for the usage report. It runs after the link
      // exists, because the report needs it.
      UserStore.uploadUserLinkUsage(link, report, 'generated');
      return `보기만 해도 사장님이 보너스 상품을 넣어준대요! 망설이면 품절되는 주미보 순삭특가 보러가기:  ${link}`;
    });
}

export const EndOrderBlock = observer(function EndOrderBlock({
  order,
  orderState,
  text,
  onPressDetail,
  onPressContinue,
}: Props) {
  const navigation = useAppNavigation();
  const shareForBonus = useShareForBonus(order);
  const isGathering = orderState === 'openingTeam' || orderState === 'joiningTeam';
  const [isLoading, setIsLoading] = useState(false);
  // The hook gets the setter of the loading state, which drives the spinner and the lock of the
  // share button. The same handler serves both cases, and hasEnded switches the label between
  // sharing and restarting. The modal it returns must stay rendered next to the button, or it
  // could never appear.
  const { hasEnded, onPress: press, modal } = useShareOrRestartTeam(order, setIsLoading);
  return (
    <View style={styles.order}>
      <FarmBanner />
      {text && <EndOrderTextBlock order={order} text={text} />}
      {orderState === 'isOverProducedItem' && (
        <View style={styles.buttons}>
          <EndOrderButton
            fontSize={18}
            isPrimary
            onPress={shareForBonus}
            text="친구에게 공유하고 보너스 받기"
          />
        </View>
      )}
      {isGathering && !hasEnded && order.itemInfo.characteristicItem?.isDealOngoing === true && (
        <DealOrderBarPurchaseIndicator />
      )}
      <View style={styles.buttons}>
        {isGathering ? (
          <>
            <EndOrderButton onPress={onPressContinue} text="계속 쇼핑하기" />
            <EndOrderButton
              isBusy={isLoading}
              isPrimary
              onPress={press}
              text={hasEnded ? '팀 모집 재도전하기' : '링크 공유하기'}
            />
            {modal}
          </>
        ) : (
          <>
            <EndOrderButton onPress={onPressDetail} text="주문 상세보기" />
            <EndOrderButton isPrimary onPress={onPressContinue} text="계속 쇼핑하기" />
          </>
        )}
      </View>
      <EndOrderItemSummaryComponent
        mainText={order.itemInfo.itemTitle}
        onPress={() => openOrders(navigation, [order])}
        price={getAmountPaid([order])}
        shippingFee={order.shippingFee}
        text1={order.addressInfo?.postcodeAddress}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  order: { gap: 20, paddingTop: 8, paddingBottom: 24 },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
});
