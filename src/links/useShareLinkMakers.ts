import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { attributionLinkMakers } from './attributionLinks';
import type { LinkMakers } from './createLinkMakers';
import { DynamicLinkUtils } from './DynamicLinkUtils';

/** Use this hook in an `observer`. */
export const useShareLinkMakers = (): LinkMakers =>
  useIsBGroup('onelink') ? attributionLinkMakers : DynamicLinkUtils;
