/*
 * Puts a user and toggles into `UserStore` and checks which offer and which sections follow from
 * them. Nothing is rendered: a section counts as visible if its height at a width of 375 is above
 * 0.
 */
import type { FeatureToggle } from '../net/records/FeatureToggle';
import { UserStore } from '../stores/UserStore';
import { getFirstPurchaseOffer, type HomeSectionName, homeSectionHeights } from './homeSections';

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

test.each([
  ['offers a guest nothing', { needsLogin: true }, undefined],
  ['offers a new member the quest', { registeredAt: daysAgo(1) }, 'quest'],
  [
    'offers nothing to a new member who has done the quest',
    { registeredAt: daysAgo(1), permanentMarks: { onboardingQuestDone: true } },
    undefined,
  ],
  [
    'offers free shipping to a member who joined nine days ago',
    { registeredAt: daysAgo(9) },
    'freeShipping',
  ],
  [
    'offers nothing to a member with a purchase',
    { registeredAt: daysAgo(9), isPayedUser: true },
    undefined,
  ],
])('%s', (_label, user, offer) => {
  // The row comes last in the object, so `needsLogin: true` of the guest row replaces the default.
  UserStore.changeUserInfo({ needsLogin: false, ...user } as never);
  expect(getFirstPurchaseOffer()).toBe(offer);
});

const banners = (abRatio: number[]): FeatureToggle => ({ mainBannerAd: true, abRatio });
const cheaper = (isActive: boolean, abRatio: number[]): FeatureToggle => ({
  toggleName: 'alternativeAI',
  testName: 'alternatives',
  isActive,
  abRatio,
});
/**
 * The whole weight lies on one group, so the outcome doesn't depend on the user's id. `[0, 100]`
 * puts everyone in group `b`, the one that sees the main banner.
 */
const [openToAll, closedToAll] = [
  [0, 100],
  [100, 0],
];
test.each<[string, object, FeatureToggle[], HomeSectionName[]]>([
  [
    'shows a guest the benefits of signing up',
    { needsLogin: true },
    [banners(openToAll)],
    ['nonSignUpUserBanner'],
  ],
  ['shows the main banner in the test group', {}, [banners(openToAll)], ['mainBannerAd']],
  ['shows no main banner outside the test group', {}, [banners(closedToAll)], []],
  [
    'shows a cheaper alternative in the test group',
    {},
    [cheaper(true, openToAll)],
    ['cheaperAlternativeCard'],
  ],
  ['shows no cheaper alternative outside the test group', {}, [cheaper(true, closedToAll)], []],
  [
    'shows staff a cheaper alternative even outside the test group',
    { isVesmaTeam: true },
    [cheaper(true, closedToAll)],
    ['cheaperAlternativeCard'],
  ],
  [
    'shows staff no cheaper alternative while the feature is off',
    { isVesmaTeam: true },
    [cheaper(false, openToAll)],
    [],
  ],
])('%s', (_label, user, toggles, names) => {
  // `isPayedUser` rules out an offer for a first purchase, which keeps `preShippingBanner` out of
  // the expected names.
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false, isPayedUser: true, ...user });
  UserStore.setToggles(toggles);
  const all = Object.keys(homeSectionHeights) as HomeSectionName[];
  const visibleSections = all.filter((name) => homeSectionHeights[name](375) > 0);
  // The quick links have a height above 0 for every user, so they are left out of the comparison.
  expect(visibleSections.filter((name) => name !== 'quickLinkTab')).toEqual(names);
});
