/*
 * Decides which offers and sections the home shows and how much room they take above the products.
 * The conditions read `UserStore` at each call and keep no result, so an answer holds only for the
 * current user and toggles.
 */
import { hasToggle } from '../stores/experiments/hasToggle';
import { AB } from '../stores/experiments/legacyAB';
import { UserStore } from '../stores/UserStore';
import { isNewMember } from '../welcome/isNewMember';
import { PMFUtils } from './PMFUtils';

/** Width divided by height. */
export const bannerRatio = 343 / 120;
export const margin = 16;
export const sectionGap = 16;

export const quickLinkHeight = 76;
/**
 * Two rows of 76 and another 24 make 176, whatever the width.
 */
const quickLinksHeight = 2 * quickLinkHeight + 24;

/**
 * Guests and a missing toggle give false before the result of the test group counts.
 */
function isMainBannerShown() {
  const { needsLogin, _id } = UserStore.userInfo;
  const toggle = UserStore.toggles.find(({ mainBannerAd }) => mainBannerAd);
  return !needsLogin && toggle !== undefined && AB(_id, 'main0509', toggle.abRatio) === 'b';
}

export function getFirstPurchaseOffer(): 'quest' | 'freeShipping' | undefined {
  const { userInfo } = UserStore;
  if (userInfo.needsLogin || userInfo.isPayedUser) return undefined;
  const isNew = isNewMember(userInfo);
  // Only a strict `false` leads to free shipping. If `isNewMember` returns undefined, the user
  // gets no offer at all.
  if (isNew === false) return 'freeShipping';
  return isNew && !userInfo.permanentMarks?.onboardingQuestDone ? 'quest' : undefined;
}

export const isAlternativeAIOpen = () =>
  PMFUtils.recommendationGateInfo(UserStore.userInfo, UserStore.toggles, 'alternativeAI');

/**
 * Includes the gap below: a width of 375 leaves 343 between the margins, which gives 120 + 16 =
 * 136.
 */
const bannerHeight = (width: number) => (width - 2 * margin) / bannerRatio + sectionGap;
const shortBannerHeight = (width: number) => (width - 2 * margin) / 5;
/**
 * These heights lack the gap, which `preShippingBanner` adds. At 375, free shipping takes 51 + 16
 * = 67.
 */
export const firstPurchaseOfferHeights = {
  quest: (width: number) => (width - 2 * margin) / (393 / 115),
  freeShipping: (width: number) => (width - 2 * margin) / (343 / 51),
};

/**
 * Heights of the sections above the products, from top to bottom. The heights are known before the sections have
 * loaded, so that the products don't move. A section with height 0 is hidden. Call these functions in an `observer`.
 */
export const homeSectionHeights = {
  nonSignUpUserBanner: (width) => (UserStore.userInfo.needsLogin ? bannerHeight(width) : 0),
  mainBannerAd: (width) => (isMainBannerShown() ? bannerHeight(width) : 0),
  preShippingBanner: (width) => {
    const offer = getFirstPurchaseOffer();
    return offer ? firstPurchaseOfferHeights[offer](width) + sectionGap : 0;
  },
  // At 375 this is 176, or 176 + 68.6 + 16 = 260.6 with the short banner.
  quickLinkTab: (width) =>
    quickLinksHeight + (hasToggle('mainShortBanner') ? shortBannerHeight(width) + sectionGap : 0),
  cheaperAlternativeCard: (width) => (isAlternativeAIOpen() ? 0.64 * width : 0),
} satisfies Record<string, (width: number) => number>;

export type HomeSectionName = keyof typeof homeSectionHeights;
