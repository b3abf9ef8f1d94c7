import { BlackText } from '../text/BlackText';
import type { TextAtomProps } from '../text/TextAtom';
import { type CountdownOptions, Timer as useTimer } from './TimerHook';

interface Props
  extends Pick<
      CountdownOptions,
      'timeStamp' | 'timerMinutes' | 'interval' | 'onTimeEnd' | 'isEventDeal' | 'removeHours'
    >,
    Pick<TextAtomProps, 'fontSize' | 'fontWeight' | 'numberOfLines'> {
  color?: string;
}

export function BlackTextTimer({ fontSize, fontWeight, numberOfLines, color, ...options }: Props) {
  const { formattedTime } = useTimer(options);
  return (
    <BlackText
      color={color}
      fontSize={fontSize}
      fontWeight={fontWeight}
      numberOfLines={numberOfLines}
      style={{ fontVariant: ['tabular-nums'] }}
      text={formattedTime}
    />
  );
}
