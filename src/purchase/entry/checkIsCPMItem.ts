import { entryPointOf } from '../../navigation/entryPoint';

/** Returns whether the product was opened from a paid placement in the farming game. */
export const checkIsCPMItem = (initialComponent?: string, cpmAdSetId?: string): boolean =>
  entryPointOf(initialComponent).sale === 'advertised' &&
  Boolean(cpmAdSetId) &&
  cpmAdSetId !== 'nonCPM';
