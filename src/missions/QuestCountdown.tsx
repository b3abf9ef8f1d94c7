import type { ComponentProps } from 'react';
import { WhiteTextTimer } from '../ui/WhiteTextTimer';
import { missionHighlightColor } from './MissionBar';

type Props = Pick<
  ComponentProps<typeof WhiteTextTimer>,
  'onTimeEnd' | 'timerMinutes' | 'timeStamp'
>;

/** Counts down in a `MissionBar` how long the buyer still has to look around. */
export const QuestCountdown = (countdownProps: Props) => (
  <WhiteTextTimer
    {...countdownProps}
    color={missionHighlightColor}
    fontSize={24}
    interval={1000}
    onlySeconds
  />
);
