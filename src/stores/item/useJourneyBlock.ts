import { useEffect } from 'react';
import { itemState } from './itemState';

interface Journey {
  label: string | null;
}

/** One for each open screen, the topmost last. */
const journeys: Journey[] = [];

/**
 * Credits purchases to this label while the screen is open, also on the product pages above it. `null` ends the
 * journey, and `undefined` continues that of the screen below. When the screen closes, the one below gets its own label
 * back, whatever has changed it meanwhile.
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
