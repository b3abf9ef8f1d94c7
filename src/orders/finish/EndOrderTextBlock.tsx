import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import type { Order } from '../../net/records/Order';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersStillness } from '../../platform/prefersStillness';
import { ExplainTeamOrderBottomModal } from '../../teams/ExplainTeamOrderBottomModal';
import { gatheringEnd, getTeamDealLeftTimeText } from '../../teams/gatheringWindow';
import { TeamDealMemberAvatars } from '../../teams/TeamDealMemberAvatars';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/ImageManager';
import { RedText } from '../../ui/RedText';
import { Timer } from '../../ui/Timer';
import { Touchable } from '../../ui/Touchable';
import type { EndText } from './endTexts';

/** Two figures step aside for the title. */
function Title({ children }: { children: ReactNode }) {
  const way = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const duration = prefersStillness() ? 0 : 3000;
    Animated.timing(way, { toValue: 20, duration, useNativeDriver }).start();
  }, [way]);
  return (
    <View style={styles.titleRow}>
      <Animated.View style={{ transform: [{ translateX: Animated.multiply(way, -1) }] }}>
        <ImageManager size={40} source="WelcomeOne" />
      </Animated.View>
      <Text accessibilityRole="header" style={styles.title}>
        {children}
      </Text>
      <Animated.View style={{ transform: [{ translateX: way }] }}>
        <ImageManager size={40} source="WelcomeTwo" />
      </Animated.View>
    </View>
  );
}

/** Congratulates, and says what the purchase has earned or still needs. */
export function EndOrderTextBlock({
  text: { title, lines, showsTeam, isGathering, explains },
  order,
}: {
  text: EndText;
  order: Order;
}) {
  const [isExplained, setIsExplained] = useState(false);
  const shownLines = lines.filter(Boolean);
  return (
    <View style={styles.block}>
      <Title>{title}</Title>
      {showsTeam && <TeamDealMemberAvatars correspondingOrder={order} />}
      {isGathering && order.teamDealInfo && (
        <View style={styles.countdown}>
          <Timer
            endedAt={gatheringEnd(order.teamDealInfo)}
            intervalMs={100}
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
          {shownLines.map((line, place) => (
            <Text key={place} style={styles.line}>
              {line}
            </Text>
          ))}
        </View>
      )}
      {explains && (
        <Touchable hitSlop={12} onPress={() => setIsExplained(true)} style={styles.explain}>
          <RedText fontWeight="bold" text="팀구매 알아보기 >" />
        </Touchable>
      )}
      <ExplainTeamOrderBottomModal
        modalVisible={isExplained}
        setModalVisible={() => setIsExplained(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 14, paddingTop: 24, paddingHorizontal: 16 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: {
    color: ColorPalette.text,
    fontSize: 17,
    fontWeight: 'bold',
    lineHeight: 24,
    textAlign: 'center',
  },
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
    width: '90%',
    padding: 14,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
  },
  line: { color: ColorPalette.text, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  explain: { alignSelf: 'flex-end', marginRight: '5%' },
});
