import type { ParamsOf } from '../navigation/RouteParams';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { getOwnValue } from './getOwnValue';
import { pickFarmLinkParams } from './pickFarmLinkParams';
import { postSignInDestinations } from './postSignInDestinations';

type SignInTarget = [closes: number, goOn: () => unknown];

/** Closes the sign-in screen after an existing member has signed in. `origin` determines which screen opens next. */
export async function navigateAfterPhoneSignIn(
  navigation: AppNavigation,
  closeScreens: (count: number) => void,
  params: ParamsOf<'LoginPhoneAndAuthScreen'>,
): Promise<void> {
  const { origin, inviteInfo, dynamicLinkParams, grovioWateringViralInfo } = params;
  const path = String(dynamicLinkParams?.path ?? '');
  const rows: Record<string, SignInTarget> = {
    myInfo: [1, () => postSignInDestinations.home(navigation)],
    OrderMain: [1, () => postSignInDestinations.checkout(navigation)],
    ProductDetailScreen: [1, () => postSignInDestinations.product(navigation, params)],
    grovioShareLink: [
      1,
      () =>
        postSignInDestinations.farm(navigation, {
          loginMethod: 'normal-app',
          origin,
          ...pickFarmLinkParams(params),
        }),
    ],
    giftcard: [1, () => navigation.navigate('MyGiftCardScreen', { origin })],
    DailyCheckinQuickLink: [
      1,
      () =>
        postSignInDestinations.checkIn(navigation, inviteInfo?.webCheckIn ? inviteInfo : undefined),
    ],
    Shorts: [1, () => postSignInDestinations.shorts(navigation)],
    PemziLogin: [1, () => postSignInDestinations.pemzi(navigation)],
    // The path comes from a link, and must not lead to another host.
    viral: [
      1,
      () => navigation.navigate('ViralScreen', { path: /^\/(?!\/)/.test(path) ? path : undefined }),
    ],
    TreasureHunt: [1, () => postSignInDestinations.treasureHunt(navigation)],
    GrovioQuickLink: [
      2,
      () =>
        postSignInDestinations.farm(navigation, {
          wateringInvitorId: grovioWateringViralInfo?.wateringInvitorId,
        }),
    ],
    Drama: [1, () => postSignInDestinations.drama(navigation)],
  };
  const [closeCount, openTarget] = getOwnValue(rows, origin) ?? [1];
  closeScreens(closeCount);
  await openTarget?.();
}
