import type { ComponentProps } from 'react';
import { WhiteTextTimer } from '../ui/timers/WhiteTextTimer';
import { missionHighlightColor } from './MissionBar';

type Props = Pick<
  ComponentProps<typeof WhiteTextTimer>,
  'onTimeEnd' | 'timerMinutes' | 'timeStamp'
>;

/** Remaining seconds of a quest, for a `MissionBar`. */
export const QuestCountdown = (countdownProps: Props) => (
  <WhiteTextTimer
    {...countdownProps}
    color={missionHighlightColor}
    fontSize={24}
    interval={1000}
    onlySeconds
  />
);
