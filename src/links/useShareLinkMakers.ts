import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { attributionLinkMakers } from './attributionLinks';
import type { LinkMakers } from './createLinkMakers';
import { DynamicLinkUtils } from './DynamicLinkUtils';

/** Returns the link makers for the user's test group. Use it in an `observer`. */
export const useShareLinkMakers = (): LinkMakers =>
  useIsBGroup('onelink') ? attributionLinkMakers : DynamicLinkUtils;
