import type { ParamsOf } from '../navigation/RouteParams';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { farmLinkOf } from './farmLinkOf';
import { getOwnValue } from './getOwnValue';
import { signInTargets } from './signInTargets';

/** How many screens close, the one for the phone number first, and what opens then. */
type SignInTarget = [closes: number, goOn: () => unknown];

/** Leads an existing member from the phone screen back to the feature that asked for the sign-in. */
export async function navigateAfterPhoneSignIn(
  navigation: AppNavigation,
  closeScreens: (count: number) => void,
  params: ParamsOf<'LoginPhoneAndAuthScreen'>,
): Promise<void> {
  const { origin, inviteInfo, dynamicLinkParams, grovioWateringViralInfo } = params;
  const path = String(dynamicLinkParams?.path ?? '');
  const rows: Record<string, SignInTarget> = {
    myInfo: [1, () => signInTargets.home(navigation)],
    OrderMain: [1, () => signInTargets.checkout(navigation)],
    ProductDetailScreen: [1, () => signInTargets.product(navigation, params)],
    grovioShareLink: [
      1,
      () =>
        signInTargets.farm(navigation, {
          loginMethod: 'normal-app',
          origin,
          ...farmLinkOf(params),
        }),
    ],
    giftcard: [1, () => navigation.navigate('MyGiftCardScreen', { origin })],
    DailyCheckinQuickLink: [
      1,
      () => signInTargets.checkIn(navigation, inviteInfo?.webCheckIn ? inviteInfo : undefined),
    ],
    Shorts: [1, () => signInTargets.shorts(navigation)],
    PemziLogin: [1, () => signInTargets.pemzi(navigation)],
    // A link must not lead to another host.
    viral: [
      1,
      () => navigation.navigate('ViralScreen', { path: /^\/(?!\/)/.test(path) ? path : undefined }),
    ],
    TreasureHunt: [1, () => signInTargets.treasureHunt(navigation)],
    GrovioQuickLink: [
      2,
      () =>
        signInTargets.farm(navigation, {
          wateringInvitorId: grovioWateringViralInfo?.wateringInvitorId,
        }),
    ],
    Drama: [1, () => signInTargets.drama(navigation)],
  };
  const [closeCount, openTarget] = getOwnValue(rows, origin) ?? [1];
  closeScreens(closeCount);
  await openTarget?.();
}
