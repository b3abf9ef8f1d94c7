/*
 * Shows a card for the first loaded order whose team is still gathering, and renders nothing if
 * there is none. The order comes from `OrderStore`; its team data gives the end time and the
 * member count, which `TeamDealItemBase` displays. A store change or the end of the countdown
 * renders the card again. Pressing it records the usage and opens the order list.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { RemotePicture } from '../platform/RemotePicture';
import { OrderStore } from '../stores/OrderStore';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { getGatheringEndTime } from '../teams/gatheringWindow';
import { getMemberCount } from '../teams/getMemberCount';
import { TeamDealItemBase } from '../teams/TeamDealItemBase';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/** The user's team that still needs members. */
export const MyTeamOrderComponent = observer(function MyTeamOrderComponent() {
  const navigation = useAppNavigation();
  // Holds the end time that has passed instead of a boolean. If another order takes the card's
  // place, its different end time doesn't match, so it doesn't inherit the ended state.
  const [endedAt, setEndedAt] = useState<number>();
  // The first match wins, so the order of the list decides between several gathering teams. Orders
  // without team data are skipped, because the end time and the member count are read from it.
  const order = OrderStore.loadedUserOrdersList.find(
    ({ status, teamDealInfo }) => status === 'team-gathering' && teamDealInfo,
  );
  // This return must stay below the hooks, which have to run in the same order on every render.
  if (!order?.teamDealInfo) return null;
  const end = getGatheringEndTime(order.teamDealInfo);
  // The clock covers a team that had ended before this render. The state covers the moment when
  // the countdown finishes: if `end` is 1000 and `onEnded` fires while the clock still reads 998,
  // `endedAt === end` already changes the label.
  const hasEnded = endedAt === end || serverNow() >= end;
  const open = () => {
    UserStore.uploadUserUsage('MyTeamOrder_MainBMyInfoScreen');
    navigation.navigate('MyOrderListScreen', { status: 'preparing' });
  };
  // The button is a plain `View`, so a press on it reaches the surrounding `Touchable`, whichever
  // label it has. A team without a threshold is displayed as a team of 2.
  return (
    <Touchable onPress={open} style={styles.box}>
      <TeamDealItemBase
        buttonNode={
          <View style={styles.button}>
            <TextAtom
              color={ColorPalette.white}
              fontSize={13}
              fontWeight="bold"
              text={hasEnded ? '다시도전' : '공유하기'}
            />
          </View>
        }
        completed={false}
        endedAt={end}
        onEnded={() => setEndedAt(end)}
        informationNode={
          <View style={styles.product}>
            <RemotePicture style={styles.picture} uri={resize(order.itemInfo.itemImageUri, 120)} />
            <BlackText numberOfLines={1} style={styles.title} text={order.itemInfo.itemTitle} />
          </View>
        }
        joinedMembers={getMemberCount(order.teamDealInfo)}
        teamDealThreshold={order.teamDealInfo.teamDealThreshold ?? 2}
      />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  box: { paddingBottom: 8, paddingHorizontal: 16 },
  product: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  picture: { width: 40, height: 40, borderRadius: 4 },
  title: { flexShrink: 1 },
  button: {
    justifyContent: 'center',
    minHeight: 36,
    alignItems: 'center',
    width: 120,
    borderRadius: 6,
    backgroundColor: ColorPalette.red,
  },
});
