/*
 * Shows one order of the list as a card: a tappable summary that opens the order details, with the
 * action buttons below it. The card holds one loading flag and hands it to the buttons together
 * with its setter. While a button's work has the flag set, a translucent cover with a spinner lies
 * over the whole card. While a team is still gathering, the summary shows a countdown and the
 * number of missing members in place of the detail text, and the end of the countdown is written
 * to the order store.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { RemotePicture } from '../../platform/RemotePicture';
import { OrderStore } from '../../stores/OrderStore';
import { getAmountPaid } from '../../stores/order/getAmountToPay';
import {
  getGatheringEndTime,
  getTeamDealLeftTimeText,
  hasGatheringEnded,
} from '../../teams/gatheringWindow';
import { getMemberCount } from '../../teams/getMemberCount';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';
import { TextAtom } from '../../ui/text/TextAtom';
import { Timer } from '../../ui/timers/Timer';
import { CancelStatusBar } from './CancelStatusBar';
import { MyOrderItemActionButton } from './MyOrderItemActionButton';
import { describeOrderStatus, optionNames } from './orderText';

export function MyOrderItem({ item }: { item: Order }) {
  // The flag lives here and not in the buttons, because the cover has to span the summary as well.
  // The cover comes last among the children, so it is painted above both of them.
  const [isLoading, setIsLoading] = useState(false);
  return (
    <View style={styles.card}>
      <MyOrderItemInfo item={item} />
      <MyOrderItemActionButton isLoading={isLoading} item={item} setIsLoading={setIsLoading} />
      {isLoading && (
        <View style={styles.cover}>
          <ActivityIndicator color={ColorPalette.red} />
        </View>
      )}
    </View>
  );
}

/**
 * The card itself is not an observer, so the observable values that the summary reads while
 * rendering are tracked here. The constant is defined after its user, which works because
 * `MyOrderItem` reads it only when it renders.
 */
const MyOrderItemInfo = observer(function MyOrderItemInfo({ item }: { item: Order }) {
  const navigation = useAppNavigation();
  // An order without a quantity is shown as one piece.
  const { _id, status, itemInfo, quantity = 1, teamDealInfo } = item;
  const { label, detail } = describeOrderStatus(item);
  // This is truthy only while the status, the team data and the deadline all agree. The check on
  // `teamDealInfo` also lets TypeScript treat it as present in the gathering branch below.
  const isGathering = status === 'team-gathering' && teamDealInfo && !hasGatheringEnded(item);
  // The number of missing members never drops below zero: a threshold of 3 with 1 member gives 2,
  // and a threshold of 2 with 3 members gives 0 instead of -1. When the timer ends, the store
  // receives a copy of the order with `isFinishedGathering` set, and `item` itself is not changed.
  // The press handler passes the order along with its id, so the detail screen has something to
  // show even if the id is in none of its lists.
  return (
    <Touchable
      activeOpacity={1}
      onPress={() => navigation.navigate('OrderDetailScreen', { orderId: _id, item })}
    >
      <View style={styles.status}>
        <BlackText
          color={status === 'shipping' ? ColorPalette.red : undefined}
          fontSize={16}
          fontWeight="bold"
          text={label}
        />
        {isGathering ? (
          <View style={styles.gathering}>
            <Timer
              endedAt={getGatheringEndTime(teamDealInfo)}
              intervalMs={100}
              onEnded={() => OrderStore.updateOrderStatus({ ...item, isFinishedGathering: true })}
              render={({ leftTimes }) => (
                <TextAtom
                  color={ColorPalette.gray60}
                  fontSize={12}
                  style={styles.time}
                  text={`${getTeamDealLeftTimeText(leftTimes)} 남음 `}
                />
              )}
            />
            <RedText
              fontSize={12}
              text={`${Math.max(teamDealInfo.teamDealThreshold - getMemberCount(teamDealInfo), 0)}명 부족해요!`}
            />
          </View>
        ) : (
          <TextAtom color={ColorPalette.gray60} fontSize={12} style={styles.detail} text={detail} />
        )}
        <ImageManager size={16} source="ArrowRight" />
      </View>
      {status === 'refunded' && (
        <CancelStatusBar
          containerStyle={styles.returned}
          fontSize={12}
          fontWeight="700"
          order={item}
        />
      )}
      <View style={styles.product}>
        <RemotePicture style={styles.picture} uri={resize(itemInfo.itemImageUri, 360)} />
        <View style={styles.texts}>
          <BlackText lineHeight={19} numberOfLines={2} text={itemInfo.itemTitle} />
          <TextAtom color={ColorPalette.gray60} fontSize={12} text={optionNames(item)} />
          <View style={styles.price}>
            <BlackText fontSize={16} fontWeight="bold" text={won(getAmountPaid([item]))} />
            <TextAtom color={ColorPalette.gray60} fontSize={12} text={`${quantity}개`} />
          </View>
        </View>
      </View>
    </Touchable>
  );
});

/**
 * The cover's alpha of AA, about two thirds, leaves the card faintly visible behind the spinner.
 * `tabular-nums` gives all digits the same width, so the countdown doesn't shift as it ticks. Both
 * `gathering` and `detail` take the free width, which keeps the arrow at the right edge.
 */
const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, backgroundColor: ColorPalette.white },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFFAA',
  },
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingBottom: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
  },
  gathering: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  time: { fontVariant: ['tabular-nums'] },
  detail: { flex: 1 },
  returned: { marginTop: 10, padding: 8, borderRadius: 6, backgroundColor: '#FFF5F5' },
  product: { flexDirection: 'row', gap: 12, paddingTop: 12 },
  picture: { width: 80, height: 80, borderRadius: 6 },
  texts: { flex: 1, gap: 4 },
  price: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
});
