/*
 * Carries out what a link asks for, by navigating, offering sign-up, or asking the backend first.
 * The actions take the link's query and work through the shared stores and the main stack. Those
 * that depend on a backend answer use `requireSuccess`, and the delayed shorts action uses
 * `createNavigationGuard`, so a link that the user has left behind ends with a `LinkError`. The
 * two sign-up offers return `SKIP_REPORT`, which callers have to pass on.
 */
import { mainStack } from '../navigation/mainStack';
import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { alert } from '../platform/dialogs';
import { pause } from '../platform/pause';
import { writeStored } from '../platform/storage';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { decodeLeniently } from './decodeLink';
import { createNavigationGuard, requireSuccess } from './linkRequests';
import { openLinkedEventPage } from './openLinkedEventPage';
import { openLinkedScreen } from './openLinkedScreen';

/**
 * A key may be missing from a link, so actions set defaults or pass `undefined` on.
 */
export type LinkQuery = Record<string, string | undefined>;

/** Link actions return this value if the link must not be reported to the backend. */
export const SKIP_REPORT = Symbol('unreported');

/** Opens a screen directly on top of the bottom tabs, and closes all other screens. */
export function openOverTabs(name: RouteName, params?: object) {
  mainStack.clear();
  mainStack.navigate(name, params);
}

export const openHomeTab = (name: string, params?: object) =>
  mainStack.navigate('MainBottomTabNavigator', {
    screen: 'MainALargeCategoryTabNavigator',
    params: { screen: name, params },
  });

export function showFriendRequest({ zumivoUserId = '' }: LinkQuery) {
  // The check starts before the request, so it also covers the time until the response arrives.
  MainStackStore.setHasStayedSinceFriendLink(mainStack.createStayCheck());
  return requireSuccess(
    BackendApis.getUserBasicInfo(zumivoUserId).then((response) => {
      // Runs before the guard in `requireSuccess`, so the ID is set even if that guard then
      // throws.
      if (response?.status === 200) MainStackStore.setFriendId(zumivoUserId);
      return response;
    }),
  );
}

/** Shows the sign-up prompt, and stores the params of `link` for later. */
export function offerSignUp(type: string, link?: LinkQuery) {
  // Without a link, params that were stored earlier stay in place.
  if (link) UserStore.setUserIsFrom(link);
  ModalStore.setLoginModalState({ visible: true, type });
  return SKIP_REPORT;
}

export function offerPedometerSignUp(link: LinkQuery) {
  UserStore.setUserIsFrom(link);
  MainStackStore.setShowPedometerSignUpNudge(true);
  return SKIP_REPORT;
}

export const promptSignInForFriends = () =>
  alert('주미보 친구초대 안내', '친구 추가를 하기 위해서는 로그인이 필요해요. 로그인을 해볼까요?', [
    { text: '확인', onPress: () => mainStack.navigate('MainBMyInfoScreen') },
  ]);

export const addQuickLink = (name: string) =>
  UserStore.addPermanentMarks({ [name]: true }, BackendApis.setUserQuickLinkOn(true, name));

export function openBrainTeaser(link: LinkQuery) {
  UserStore.addPermanentMarks({ jolvyBrainTeaserOn: true });
  openOverTabs('Jolvy', { params: link });
}

/**
 * The link reaches the screen nested as its `params`, whereas `pairs` go to the event page.
 */
const openEvent = (screen: RouteName, eventPageName: string, link: LinkQuery, pairs?: LinkQuery) =>
  openLinkedEventPage(
    { screen, eventPageName, pairs, params: { params: link } },
    { isOverTabs: true },
  );

export function openGame(name: string, link: LinkQuery) {
  // For `watermelon`, the mark is `watermelonOn`.
  addQuickLink(`${name}On`);
  return openEvent('TreasureHuntWeb', name, link);
}

export async function openTreasureHunt(link: LinkQuery) {
  UserStore.addPermanentMarks({ treasureHuntOn: true }, BackendApis.setUserTreasureHuntOn(true));
  await openEvent('TreasureHuntWeb', 'treasureHunt', link);
  // Reached only if the page opening didn't throw. A storage failure is reported and doesn't fail
  // the action.
  await writeStored(
    deviceKeys.treasureHuntQuickLinkClick,
    toKoreanTime().format('YYYY-MM-DD'),
  ).catch(reportFailure);
}

export async function openPordix(link: LinkQuery) {
  // The mark holds a time, so an existing one is kept instead of being overwritten by later links.
  if (!UserStore.userInfo.permanentMarks?.pordixOn) {
    const request = BackendApis.addPermanentMarks({ permanentMarkType: 'pordixOn' });
    UserStore.addPermanentMarks({ pordixOn: new Date().toISOString() }, request);
  }
  // Guests arrive here too, because the route has no `openForGuest`.
  if (UserStore.userInfo.needsLogin) {
    mainStack.navigate('MainBottomTabNavigator');
    return offerSignUp('NonSignUpUserCoupon', link);
  }
  const pairs = { journeyBlock: 'WebScreenV2_QuickLinkTab' };
  await openEvent('WebScreenV2', 'pordix', link, pairs);
}

export function openWebtoons(link: LinkQuery) {
  // This page gets the whole link as JSON in one pair, for example `{"shareType":"Wempa_a"}`.
  const pairs = { params: JSON.stringify(link) };
  return openLinkedEventPage(
    { screen: 'WebScreen', eventPageName: 'wempa', pairs },
    { isOverTabs: true },
  );
}

const shortsDelayMs = 1500;

export async function openShorts(link: LinkQuery) {
  UserStore.setShortsDynamicLink(link);
  // Created before the pause, so that leaving during the 1500 ms stops the navigation below.
  const assertCanNavigate = createNavigationGuard();
  await pause(shortsDelayMs);
  await assertCanNavigate();
  mainStack.clear();
  mainStack.navigate('MainBottomTabNavigator', {
    screen: 'MainALargeCategoryTabNavigator',
  });
  mainStack.navigate('ShortsScreen');
  UserStore.uploadUserUsage('Shorts');
}

/** Lets the backend decide which screens a link closes and opens. */
export async function runViralAction(link: LinkQuery) {
  const { pop, popNumber, action, screenName, props } =
    (await requireSuccess(BackendApis.getViralUserAction(link))) ?? {};
  // Closing comes first, because it would otherwise close the screen that the link opens.
  if (pop) mainStack.pop(popNumber ?? 1);
  if (action === 'navigate' || action === 'push')
    openLinkedScreen(screenName, props, { open: action });
}

function readParams(text = '{}'): Record<string, unknown> | undefined {
  // The raw text is tried first, so a percent sign in valid JSON, as in `50%`, isn't decoded.
  for (const json of [text, decodeLeniently(text)]) {
    try {
      const params: unknown = JSON.parse(json);
      if (params && typeof params === 'object' && !Array.isArray(params)) return { ...params };
    } catch {
      // Parsing fails if the text is URL-encoded. The second attempt uses the decoded text.
    }
  }
  return undefined;
}

export async function openGeneralScreen({ screen, params: text }: LinkQuery) {
  const params = readParams(text);
  // Unreadable params open nothing, but the action still ends normally, so the link is reported.
  if (!params) return;
  const { type, winnerId } = params;
  // The link names a winner, not an item, so the backend supplies `itemId`. If it returns no data,
  // the screen opens without that param.
  if (screen === 'ProductDetailScreen' && type === 'WinnerShared' && winnerId) {
    const itemId = await requireSuccess(BackendApis.getWinnerDealItem(String(winnerId)));
    if (itemId) params.itemId = itemId;
  }
  openLinkedScreen(screen, params);
}
