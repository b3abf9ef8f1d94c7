import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { RedText } from '../ui/text/RedText';
import { TextAtom } from '../ui/text/TextAtom';
import { Timer } from '../ui/timers/Timer';
import { getTeamDealLeftTimeText } from './gatheringWindow';

interface Props {
  informationNode: ReactNode;
  joinedMembers: number;
  teamDealThreshold: number;
  /** Shows "팀 모집 완료" instead of the countdown. */
  completed: boolean;
  endedAt: number;
  onEnded?: () => void;
  buttonNode?: ReactNode;
}

export function TeamDealItemBase({
  informationNode,
  joinedMembers,
  teamDealThreshold,
  completed,
  endedAt,
  onEnded,
  buttonNode,
}: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.information}>{informationNode}</View>
      <View style={styles.state}>
        <View style={styles.missing}>
          <RedText fontWeight="bold" text={`${Math.max(teamDealThreshold - joinedMembers, 0)}명`} />
          <TextAtom color={ColorPalette.gray60} text=" 남음" />
        </View>
        {completed ? (
          <TextAtom color={ColorPalette.gray60} fontSize={12} text="팀 모집 완료" />
        ) : (
          <Timer
            endedAt={endedAt}
            intervalMs={100}
            onEnded={onEnded}
            render={({ leftTimes, isEnded }) => (
              <TextAtom
                color={ColorPalette.gray60}
                fontSize={12}
                style={styles.time}
                text={isEnded ? '시간 만료' : getTeamDealLeftTimeText(leftTimes)}
              />
            )}
          />
        )}
      </View>
      {buttonNode}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 60 },
  information: { flex: 1 },
  state: { alignItems: 'flex-end', gap: 3 },
  missing: { flexDirection: 'row' },
  time: { fontVariant: ['tabular-nums'] },
});
