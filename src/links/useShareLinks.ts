import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { attributionLinks } from './attributionLinks';
import type { LinkMakers } from './createLinkMakers';
import { DynamicLinkUtils } from './DynamicLinkUtils';

/** The makers of share links for the user's test group. The calling component observes the stores. */
export const useShareLinks = (): LinkMakers =>
  useIsBGroup('onelink') ? attributionLinks : DynamicLinkUtils;
