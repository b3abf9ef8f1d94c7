import { StyleSheet, View } from 'react-native';
import { toEpochMs } from '../../text/toKoreanTime';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { useServerTimeWhileVisible } from '../../ui/timers/useServerTime';

const pad = (value: number) => String(value).padStart(2, '0');

function formatTimeLeft(milliseconds: number) {
  if (!(milliseconds > 0)) return '00:00:00';
  const seconds = Math.floor(milliseconds / 1000);
  return `${Math.floor(seconds / 3600)}시간 ${pad(Math.floor(seconds / 60) % 60)}분 ${pad(seconds % 60)}초`;
}

export function TimeDealCountdown({ endsAt = '' }: { endsAt?: string }) {
  const text = useServerTimeWhileVisible((now) => formatTimeLeft(toEpochMs(endsAt) - now));
  return (
    <View style={styles.chip}>
      <TextAtom color="#D93A32" fontSize={12} fontWeight="bold" style={styles.time} text={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    padding: 4,
    borderRadius: 4,
    backgroundColor: ColorPalette.palePink,
  },
  time: { fontVariant: ['tabular-nums'] },
});
