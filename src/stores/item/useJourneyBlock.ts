import { useEffect } from 'react';
import { itemState } from './itemState';

interface Journey {
  label: string | null;
}

/** Of the open screens, the last on top. */
const journeys: Journey[] = [];

/**
 * Purchases are credited from this text as long as the screen is open, also on the product pages above it. Null ends the
 * journey, and without a text it goes on. Whatever became of it meanwhile, the screen below finds its own again.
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
