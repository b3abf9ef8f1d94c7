import { GrayText } from '../text/GrayText';
import { type CountdownOptions, Timer as useTimer } from './TimerHook';

interface Props
  extends Pick<
    CountdownOptions,
    'timeStamp' | 'timerMinutes' | 'interval' | 'onTimeEnd' | 'isEventDeal'
  > {
  text?: string;
  fontSize?: number;
  dark?: boolean;
}

export function GrayTextTimer({ text = '', fontSize, dark, ...options }: Props) {
  const { formattedTime } = useTimer(options);
  return (
    <GrayText
      dark={dark}
      fontSize={fontSize}
      style={{ fontVariant: ['tabular-nums'] }}
      text={text + formattedTime}
    />
  );
}
