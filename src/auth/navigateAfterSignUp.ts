import type { ParamsOf } from '../navigation/RouteParams';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { alert } from '../platform/dialogs';
import { getOwnValue } from './getOwnValue';
import { pickFarmLinkParams } from './pickFarmLinkParams';
import { postSignInDestinations } from './postSignInDestinations';

type SignUpTarget = [closes: number, goOn?: () => unknown];
type Params = ParamsOf<'LoginDetailInfoInputScreen'>;

async function openCheckIn(navigation: AppNavigation, { inviteInfo }: Params) {
  const isComplete = inviteInfo?.zumivoInvitorId && inviteInfo.checkInInvitorName;
  await postSignInDestinations.checkIn(navigation, isComplete ? inviteInfo : undefined);
}

/**
 * Opens the check-in page after an invitation link. Shows an alert after a failure, because the user expects the page.
 */
async function openLinkedCheckIn(navigation: AppNavigation, { inviteInfo }: Params) {
  if (!(await postSignInDestinations.checkIn(navigation, inviteInfo)))
    alert('', '알 수 없는 오류가 발생했어요.\n 잠시후 다시 시도해주세요');
}

const openFarm = (navigation: AppNavigation, { grovioWateringViralInfo: invitation }: Params) =>
  navigation.navigate('GrovioMain', invitation?.zumivoInvitorId ? { ...invitation } : {});

const newMemberTargets = (
  navigation: AppNavigation,
  params: Params,
): Record<string, SignUpTarget> => ({
  OrderMain: [1, () => postSignInDestinations.checkout(navigation)],
  myInfo: [2, () => postSignInDestinations.home(navigation)],
  RBSheetWithCTA: [2, () => postSignInDestinations.home(navigation)],
  grovioShareLink: [2, () => navigation.navigate('GrovioMain', { ...pickFarmLinkParams(params) })],
  giftcard: [1, () => navigation.navigate('MyGiftCardScreen')],
  sendMoneyInfo: [1, () => navigation.navigate('SendMoneyInfoScreen')],
  giftEventInfo: [1, () => navigation.navigate('GiftEventInfoScreen')],
  ABIntro: [1, () => postSignInDestinations.home(navigation)],
  PemziLogin: [2, () => postSignInDestinations.pemzi(navigation)],
  DailyCheckinQuickLink: [
    1,
    () => (params.inviteInfo?.webCheckIn ? openLinkedCheckIn : openCheckIn)(navigation, params),
  ],
  GrovioQuickLink: [2, () => openFarm(navigation, params)],
  Shorts: [2, () => postSignInDestinations.shorts(navigation)],
  Lokri: [2, () => postSignInDestinations.lokri(navigation)],
  Nubelo: [2, () => postSignInDestinations.nubelo(navigation)],
  Drama: [2, () => postSignInDestinations.drama(navigation)],
});

const existingMemberTargets = (
  navigation: AppNavigation,
  params: Params,
): Record<string, SignUpTarget> => ({
  OrderMain: [1, () => postSignInDestinations.checkout(navigation)],
  myInfo: [1, () => postSignInDestinations.home(navigation)],
  giftcard: [1, () => navigation.navigate('MyGiftCardScreen')],
  sendMoneyInfo: [1, () => navigation.navigate('SendMoneyInfoScreen')],
  giftEventInfo: [1, () => navigation.navigate('GiftEventInfoScreen')],
  PemziLogin: [2, () => postSignInDestinations.pemzi(navigation)],
  Lokri: [2, () => navigation.navigate('LokriScreen', { path: '/lokri/main' })],
  Nubelo: [2, () => navigation.navigate('NubeloScreen', { path: '/nubelo/home' })],
  DailyCheckinQuickLink: [1, () => openCheckIn(navigation, params)],
  GrovioQuickLink: [
    2,
    () => postSignInDestinations.farm(navigation, params.grovioWateringViralInfo),
  ],
  Drama: [2, () => postSignInDestinations.drama(navigation)],
  // Always shows an error, because the backend can't pay out the money gift yet.
  getSendMoney: [
    1,
    () => alert('', '지원금을 받는 과정에서 문제가 발생했어요. 잠시 후 다시 시도해주세요.'),
  ],
});

export async function navigateAfterSignUp(
  navigation: AppNavigation,
  closeScreens: (count: number) => void,
  params: Params,
  isNewMember: boolean,
): Promise<void> {
  const rows = isNewMember ? newMemberTargets : existingMemberTargets;
  const [closeCount, openTarget] = getOwnValue(rows(navigation, params), params.origin) ?? [1];
  closeScreens(closeCount);
  await openTarget?.();
}
