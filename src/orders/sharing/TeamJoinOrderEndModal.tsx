/*
 * Congratulates the user on a complete team and offers to recommend the product to more friends.
 * The order from the notification may be outdated, so `withTeam` first loads the current members
 * if they are needed. The dialog stays hidden until `isComplete` confirms the result. The buttons
 * are used with `isRecommendation`, because nobody can join the team anymore.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { TeamDealMemberAvatars } from '../../teams/TeamDealMemberAvatars';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { RedText } from '../../ui/text/RedText';
import { CelebrationTitle } from './CelebrationTitle';
import { OrderShareButtons } from './OrderShareButtons';

/**
 * An order without team information counts as incomplete. With a threshold of 3, the third member
 * completes the team.
 */
const isComplete = ({ teamDealInfo }: Order) =>
  teamDealInfo !== undefined && teamDealInfo.membersInfo.length >= teamDealInfo.teamDealThreshold;

async function withTeam(order: Order): Promise<Order> {
  // Saves the request if the order already has enough members, or has no team to ask about.
  if (isComplete(order) || !order.teamDealId) return order;
  const response = await BackendApis.getTeamDealMembersInfo(order.teamDealId);
  // Merging keeps fields that the answer lacks, such as the threshold. Without a usable answer,
  // the order stays incomplete and the dialog hidden.
  return response?.status === 200 && response.data
    ? { ...order, teamDealInfo: { ...order.teamDealInfo, ...response.data } }
    : order;
}

/** Shows that the team is complete, after the user has tapped the push notification. */
export function TeamJoinOrderEndModal({
  orderFromPushNotification: initialOrder,
}: {
  orderFromPushNotification: Order;
}) {
  const [order, setOrder] = useState(initialOrder);
  const [isShown, setIsShown] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each order
  useEffect(() => {
    // Belongs to one run of the effect. It also discards a late answer for a previous order after
    // `_id` has changed.
    let isMounted = true;
    withTeam(initialOrder).then((orderWithTeam) => {
      if (!isMounted) return;
      // The avatars and share buttons need the order with the loaded members, not the one from the
      // notification.
      setOrder(orderWithTeam);
      setIsShown(isComplete(orderWithTeam));
    });
    return () => {
      isMounted = false;
    };
  }, [initialOrder._id]);

  // Lottery products get other texts, since a complete team only means that the application for
  // the draw is finished.
  const { itemTitle, isLotteryItem } = order.itemInfo;
  return (
    <CenteredModal
      hasCloseButton
      name="팀구매 성공"
      onClose={() => setIsShown(false)}
      visible={isShown}
      width="80%"
    >
      <View style={styles.card}>
        {isLotteryItem ? (
          <Heading fontSize={20} text="추첨 신청 완료!" />
        ) : (
          <CelebrationTitle fontSize={20}>팀구매 성공!</CelebrationTitle>
        )}
        <ScrollView nestedScrollEnabled style={styles.members}>
          <TeamDealMemberAvatars correspondingOrder={order} />
        </ScrollView>
        <View style={styles.texts}>
          <BlackText lineHeight={20} numberOfLines={1} text={itemTitle} />
          <BlackText
            text={isLotteryItem ? '당첨자 발표를 기다려주세요.' : '팀구매가 성사되었어요!'}
          />
        </View>
        <View style={styles.texts}>
          <RedText text="다른 친구들에게도 추천하려면" />
          <RedText text="링크를 공유하세요!" />
        </View>
        <OrderShareButtons isRecommendation order={order} />
      </View>
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 18, paddingTop: 36, paddingBottom: 24, paddingHorizontal: 20 },
  members: { flexGrow: 0, maxHeight: 200 },
  texts: { alignItems: 'center', gap: 6 },
});
