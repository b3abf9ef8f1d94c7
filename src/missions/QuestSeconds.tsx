import type { ComponentProps } from 'react';
import { WhiteTextTimer } from '../ui/WhiteTextTimer';
import { bright } from './MissionBar';

type Props = Pick<
  ComponentProps<typeof WhiteTextTimer>,
  'onTimeEnd' | 'timerMinutes' | 'timeStamp'
>;

/** Counts down in a `MissionBar` how long the buyer still has to look around. */
export const QuestSeconds = (clock: Props) => (
  <WhiteTextTimer {...clock} color={bright} fontSize={24} interval={1000} onlySeconds />
);
