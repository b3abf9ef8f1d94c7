/*
 * Decides which quick links the current user gets, based on toggles, staff status, marks and A/B
 * groups. `quickLinkGates` returns one flag per service, partly through `isEnabled`, and
 * `countQuickLinkNum` adds these flags to further conditions and lists. The functions read
 * `UserStore` anew at each call.
 */
import { AB } from '../../stores/experiments/AB';
import { AB as legacyAB } from '../../stores/experiments/legacyAB';
import { UserStore } from '../../stores/UserStore';
import { isLokriOn } from './lokri';
import { getEnabledPMFLinks } from './pmfLinks';

/**
 * A toggle in which the field `name` is present but falsy counts as absent.
 */
const findToggle = (name: string) => UserStore.toggles.find((toggle) => toggle[name]);

/** Staff, and users with the flag `markName` in `permanentMarks`, get the service regardless of the A/B test. */
function isEnabled(
  name: string,
  testName: string,
  { markName, defaultRatio }: { markName?: string; defaultRatio?: number[] } = {},
) {
  const { _id, isVesmaTeam, permanentMarks } = UserStore.userInfo;
  const toggle = findToggle(name);
  // This check comes first, so without a toggle neither staff status nor a mark opens the service
  // here.
  if (!toggle) return false;
  if (isVesmaTeam || (markName && permanentMarks?.[markName])) return true;
  return legacyAB(_id, testName, toggle.abRatio ?? defaultRatio) === 'b';
}

export function getViralQuickLinksByAbTest(): unknown[] {
  const testName = 'viralQuickLink';
  const toggle = UserStore.toggles.find((each) => each.testName === testName);
  const { _id, isVesmaTeam } = UserStore.userInfo;
  const isInTest = isVesmaTeam || AB(_id, testName, toggle?.abRatio ?? [100]) === 'b';
  // The links themselves are in the toggle's `description`. A missing toggle or a value that isn't
  // an array gives an empty list, so callers can read `length`.
  return isInTest && Array.isArray(toggle?.description) ? toggle.description : [];
}

/** Call this function in an `observer`. */
export function quickLinkGates() {
  const { userInfo } = UserStore;
  // Mart, games and dramas test this before `isEnabled`, so staff get them even without a toggle.
  // Webtoons still need theirs.
  const isStaff = userInfo.isVesmaTeam;
  const openToAll = { defaultRatio: [100] };
  return {
    watermelon: Boolean(findToggle('isWatermelonQuickLinkOn')),
    pedometer: Boolean(findToggle('pemzi')),
    mart: isStaff || isEnabled('isKeshoOn', 'kesho0713'),
    webtoons: isEnabled('wempaQuickLink', 'toon0919', { markName: 'wempaOn' }),
    games:
      isStaff ||
      isEnabled('isJolvyBrainTeaserQuickLinkOn', 'jolvyBrainTeaserEnter', {
        ...openToAll,
        markName: 'jolvyBrainTeaserOn',
      }),
    dramas:
      isStaff ||
      isEnabled('isDramaQuickLinkOn', 'dramaEnter', { ...openToAll, markName: 'dramaOn' }),
    lottery: Boolean(isLokriOn()),
  };
}

/** Estimates the number of quick links, to determine the width of each link. The number of visible links can differ. */
export function countQuickLinkNum(isAlternativeAI: boolean): number {
  const assistants = [
    UserStore.isParentingRecommendationCondition,
    UserStore.isBeautyRecommendationCondition,
    UserStore.isFashionRecommendationCondition,
    UserStore.isHealthRecommendationCondition,
  ];
  const flags = [
    UserStore.isGroceryRecommendationCondition,
    ...(isAlternativeAI ? [] : assistants),
    ...Object.values(quickLinkGates()),
  ];
  // With two open flags, one PMF link and no viral links, the result is 3 + 2 + 1 + 0 = 6.
  const fixedLinkCount = 3;
  return (
    fixedLinkCount +
    flags.filter(Boolean).length +
    getEnabledPMFLinks().length +
    getViralQuickLinksByAbTest().length
  );
}
