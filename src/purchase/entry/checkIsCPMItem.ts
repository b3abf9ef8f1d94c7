import { entryOf } from '../../navigation/entry';

/** Whether the product was opened from a place that a seller pays the farming game for. */
export const checkIsCPMItem = (initialComponent?: string, cpmAdSetId?: string): boolean =>
  entryOf(initialComponent).sale === 'advertised' && Boolean(cpmAdSetId) && cpmAdSetId !== 'nonCPM';
