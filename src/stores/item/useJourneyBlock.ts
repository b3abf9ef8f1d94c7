import { useEffect } from 'react';
import { itemState } from './itemState';

interface Journey {
  label: string | null;
}

/** Of the open screens that have one, the last on top. */
const journeys: Journey[] = [];

/**
 * Purchases are credited from this text as long as the screen is open, also on the product pages above it. Another
 * screen that comes and goes there leaves it as it was. Without a text the journey goes on; null ends it.
 */
export function useJourneyBlock(label: string | null | undefined) {
  useEffect(() => {
    if (label === undefined) return;
    const journey = { label };
    journeys.push(journey);
    itemState.setJourneyBlock(label);
    return () => {
      const isLast = journeys.at(-1) === journey;
      journeys.splice(journeys.indexOf(journey), 1);
      if (isLast) itemState.setJourneyBlock(journeys.at(-1)?.label ?? null);
    };
  }, [label]);
}
