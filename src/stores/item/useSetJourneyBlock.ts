import { useEffect } from 'react';
import { itemState } from './itemState';

interface Journey {
  label: string | null;
}

/** One entry for each screen that uses this hook. The topmost screen is last. */
const journeys: Journey[] = [];

/** Sets `journeyBlock` while the screen is open. If `label` is `undefined`, the previous screen's value is kept. */
export function useSetJourneyBlock(label: string | null | undefined) {
  useEffect(() => {
    const journey = { label: label === undefined ? (journeys.at(-1)?.label ?? null) : label };
    journeys.push(journey);
    if (label !== undefined) itemState.setJourneyBlock(label);
    return () => {
      const isLast = journeys.at(-1) === journey;
      journeys.splice(journeys.indexOf(journey), 1);
      if (isLast) itemState.setJourneyBlock(journeys.at(-1)?.label ?? null);
    };
  }, [label]);
}
