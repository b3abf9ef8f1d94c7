import { StyleSheet, View } from 'react-native';
import type { CountdownOptions } from './TimerHook';
import { WhiteTextTimer } from './WhiteTextTimer';

interface Props
  extends Pick<
    CountdownOptions,
    'timeStamp' | 'timerMinutes' | 'interval' | 'onTimeEnd' | 'isEventDeal'
  > {
  height?: number;
  fontSize?: number;
}

export function ImageTextTimer({ height = 28, ...timerProps }: Props) {
  return (
    <View style={[styles.band, { height }]}>
      <WhiteTextTimer {...timerProps} fontWeight="bold" />
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: 4,
    borderBottomRightRadius: 4,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
