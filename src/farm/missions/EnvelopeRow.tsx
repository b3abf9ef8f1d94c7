import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { serverNow } from '../../stores/serverClock';
import { toKoreanTime } from '../../text/toKoreanTime';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';

const hoursBetween = 4;
const envelopeIndexes = [0, 1, 2, 3, 4, 5];

interface Props {
  lastOpenedAt?: string;
  /** Number of envelopes opened today. */
  openedCount: number;
  /** `undefined` if the user has no hidden mission today. */
  hiddenMission?: { seconds: number; isCompleted: boolean; onPress: () => void };
}

export const EnvelopeRow = observer(function EnvelopeRow({
  lastOpenedAt,
  openedCount,
  hiddenMission,
}: Props) {
  const now = toKoreanTime(serverNow());
  const next = lastOpenedAt ? toKoreanTime(lastOpenedAt).add(hoursBetween, 'hour') : now;
  const isTomorrow = next.daysSince(now) > 0;
  const openedToday = isTomorrow ? 0 : Math.min(openedCount, envelopeIndexes.length - 1);
  const laterText = isTomorrow ? '내일 다시' : `${next.format('HH:mm')}에`;
  const timeText = next.isAfter(now) ? laterText : '지금';
  return (
    <View style={styles.ground}>
      <Heading fontSize={24} text="돈봉투를 매일 4시간마다 받아요" />
      <GrayText dark fontSize={16} text="*구매 보상은 최대 1일 1회 지급됩니다." />
      <View style={styles.card}>
        <View style={[styles.bubble, { marginLeft: Math.min(openedToday, 3) * 52 }]}>
          <TextAtom color="#C9302A" fontWeight="bold" text={`${timeText} 가능해요`} />
        </View>
        <View style={styles.row}>
          {envelopeIndexes.map((index) => (
            <ImageManager
              key={index}
              source={index < openedToday ? 'EnvelopeOpenedCaptioned' : 'EnvelopClosed'}
              style={styles.envelope}
            />
          ))}
        </View>
        {hiddenMission && (
          <View style={styles.mission}>
            <TextAtom color="#C9302A" fontWeight="bold" text="히든 미션" />
            <BlackText fontWeight="bold" text={`${hiddenMission.seconds}초 구경하고 돈봉투 받기`} />
            <Touchable
              disabled={hiddenMission.isCompleted}
              onPress={hiddenMission.onPress}
              style={[styles.receive, hiddenMission.isCompleted && styles.completed]}
            >
              {hiddenMission.isCompleted ? (
                <BlackText fontWeight="bold" text="완료" />
              ) : (
                <WhiteText fontWeight="bold" text="받기" />
              )}
            </Touchable>
          </View>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  ground: { gap: 8, padding: 16, backgroundColor: ColorPalette.panel },
  card: { gap: 8, padding: 12, borderRadius: 16, backgroundColor: ColorPalette.white },
  bubble: {
    alignSelf: 'flex-start',
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: '#FFF5F5',
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  envelope: { width: 46, height: 58 },
  mission: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingTop: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: ColorPalette.line,
  },
  receive: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 64,
    minHeight: 44,
    marginLeft: 'auto',
    borderRadius: 8,
    backgroundColor: ColorPalette.rewardRed,
  },
  completed: { backgroundColor: '#DDDDDD' },
});
