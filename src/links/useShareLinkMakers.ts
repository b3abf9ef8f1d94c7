import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { attributionLinkMakers } from './attributionLinks';
import type { LinkMakers } from './createLinkMakers';
import { DynamicLinkUtils } from './DynamicLinkUtils';

/** The makers of share links for the user's test group. The calling component observes the stores. */
export const useShareLinkMakers = (): LinkMakers =>
  useIsBGroup('onelink') ? attributionLinkMakers : DynamicLinkUtils;
