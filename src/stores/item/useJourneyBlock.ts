import { useEffect } from 'react';
import { itemState } from './itemState';

interface Journey {
  label: string | null;
}

/** One entry for each open screen that uses this hook, the topmost last. */
const journeys: Journey[] = [];

/**
 * Sets `journeyBlock` while the screen is open. Purchases on this screen, and on product pages above it, then count for
 * that journey. `null` ends the journey, and `undefined` continues the journey of the screen below. When the topmost
 * screen closes, the value of the screen below applies again.
 */
export function useJourneyBlock(label: string | null | undefined) {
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
