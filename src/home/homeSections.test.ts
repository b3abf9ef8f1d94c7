import type { FeatureToggle } from '../net/records/FeatureToggle';
import { UserStore } from '../stores/UserStore';
import { type HomeSectionName, homeSectionHeights, offerBeforePurchase } from './homeSections';

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

test.each([
  ['a guest', { needsLogin: true }, undefined],
  ['a new member', { registeredAt: daysAgo(1) }, 'quest'],
  [
    'a new member who has done the quest',
    { registeredAt: daysAgo(1), permanentMarks: { onboardingQuestDone: true } },
    undefined,
  ],
  ['an older member without a purchase', { registeredAt: daysAgo(9) }, 'freeShipping'],
  ['a buyer', { registeredAt: daysAgo(9), isPayedUser: true }, undefined],
])('what %s is reminded of', (_who, user, offer) => {
  UserStore.changeUserInfo({ needsLogin: false, ...user } as never);
  expect(offerBeforePurchase()).toBe(offer);
});

const banners = (abRatio: number[]): FeatureToggle => ({ mainBannerAd: true, abRatio });
const cheaper = (isActive: boolean, abRatio: number[]): FeatureToggle => ({
  toggleName: 'alternativeAI',
  testName: 'alternatives',
  isActive,
  abRatio,
});
const [everybody, nobody] = [
  [0, 100],
  [100, 0],
];
test.each<[string, object, FeatureToggle[], HomeSectionName[]]>([
  ['a guest', { needsLogin: true }, [banners(everybody)], ['nonSignUpUserBanner']],
  ['a buyer in the test of the banners', {}, [banners(everybody)], ['mainBannerAd']],
  ['a buyer outside of it', {}, [banners(nobody)], []],
  [
    'whom a cheaper product is shown to',
    {},
    [cheaper(true, everybody)],
    ['cheaperAlternativeCard'],
  ],
  ['whom it is not shown to', {}, [cheaper(true, nobody)], []],
  ['staff', { isVesmaTeam: true }, [cheaper(true, nobody)], ['cheaperAlternativeCard']],
  ['everybody once it is off', { isVesmaTeam: true }, [cheaper(false, everybody)], []],
])('above the products stand, besides the quick links, for %s', (_who, user, toggles, names) => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false, isPayedUser: true, ...user });
  UserStore.setToggles(toggles);
  const all = Object.keys(homeSectionHeights) as HomeSectionName[];
  const shown = all.filter((name) => homeSectionHeights[name](375) > 0);
  expect(shown.filter((name) => name !== 'quickLinkTab')).toEqual(names);
});
