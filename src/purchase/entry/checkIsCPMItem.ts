import { entryPointOf } from '../../navigation/entryPoint';

/** Whether the product was opened from a place that a seller pays the farming game for. */
export const checkIsCPMItem = (initialComponent?: string, cpmAdSetId?: string): boolean =>
  entryPointOf(initialComponent).sale === 'advertised' &&
  Boolean(cpmAdSetId) &&
  cpmAdSetId !== 'nonCPM';
