/*
 * Renders the upper part of the end screen: the title, the team's avatars, a countdown, a box of
 * lines and a link that explains team purchases. The flags in `text` decide which of these parts
 * appear, while `order` supplies the data for the avatars and the countdown. When the countdown
 * runs out, the order is marked in the order lists as no longer gathering. The only local state is
 * whether the explanation is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Order } from '../../net/records/Order';
import { updateOrderInLists } from '../../stores/order/orderUpdates';
import { ExplainTeamOrderBottomModal } from '../../teams/ExplainTeamOrderBottomModal';
import { getGatheringEndTime, getTeamDealLeftTimeText } from '../../teams/gatheringWindow';
import { TeamDealMemberAvatars } from '../../teams/TeamDealMemberAvatars';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';
import { Text } from '../../ui/text/Text';
import { Timer } from '../../ui/timers/Timer';
import { CelebrationTitle } from '../sharing/CelebrationTitle';
import type { EndOrderText } from './endOrderTexts';

/**
 * The countdown needs `teamDealInfo` in addition to `isGathering`, because the end time is derived
 * from it.
 */
export function EndOrderTextBlock({
  text: { title, pictureSize, lines, showsTeam, isGathering, hasTeamGuide },
  order,
}: {
  text: EndOrderText;
  order: Order;
}) {
  // Changes only the modal's visibility. The modal itself stays in the tree, even for texts
  // without a guide link.
  const [isGuideShown, setIsGuideShown] = useState(false);
  // Lines can be falsy: a first purchase without a saving yields three entries, of which two
  // remain here. Filtering before the length check also keeps an empty box off the screen.
  const shownLines = lines.filter(Boolean);
  return (
    <View style={styles.block}>
      <CelebrationTitle pictureSize={pictureSize}>{title}</CelebrationTitle>
      {showsTeam && <TeamDealMemberAvatars correspondingOrder={order} />}
      {isGathering && order.teamDealInfo && (
        <View style={styles.countdown}>
          <Timer
            endedAt={getGatheringEndTime(order.teamDealInfo)}
            intervalMs={100}
            onEnded={() => updateOrderInLists(order._id!, { isFinishedGathering: true })}
            render={({ leftTimes, isEnded }) => (
              <BlackText
                style={styles.time}
                text={isEnded ? '팀 모집 시간 만료' : `${getTeamDealLeftTimeText(leftTimes)} 남음`}
              />
            )}
          />
        </View>
      )}
      {shownLines.length > 0 && (
        <View style={styles.box}>
          {shownLines.map((line, index) => (
            <Text key={index} style={styles.line}>
              {line}
            </Text>
          ))}
        </View>
      )}
      {hasTeamGuide && (
        <Touchable hitSlop={12} onPress={() => setIsGuideShown(true)} style={styles.explain}>
          <RedText fontWeight="bold" text="팀구매 알아보기 >" />
        </Touchable>
      )}
      <ExplainTeamOrderBottomModal
        modalVisible={isGuideShown}
        setModalVisible={() => setIsGuideShown(false)}
      />
    </View>
  );
}

/**
 * `tabular-nums` gives all digits the same width, so the centered countdown doesn't jitter while
 * it updates every 100 ms.
 */
const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 14, paddingTop: 24 },
  countdown: {
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: 6,
    backgroundColor: ColorPalette.ground,
  },
  time: { fontVariant: ['tabular-nums'] },
  box: {
    alignItems: 'center',
    gap: 4,
    width: '80%',
    padding: 14,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
  },
  line: { color: ColorPalette.text, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  explain: { alignSelf: 'flex-end', marginRight: '10%' },
});
