import { decodeLink } from '../links/decodeLink';
import { getLaunchLink, persistClipboardLink, readLaunchParams } from '../links/launchLink';
import { BackendApis } from '../net/BackendApis';
import type { LinkParams } from '../net/records/LinkParams';
import { attributionId } from '../platform/attribution';
import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { prefetchHomeAndSplashAd } from './loadHomeAndSplashAd';

const goneStatus = 410;

async function reportInstallation(userId: string) {
  const installId = await attributionId();
  if (installId) await BackendApis.setAppsFlyerUID(installId, userId);
}

let registrations = 0;

async function registerGuest(params: LinkParams, isFirstOfInstallation: boolean) {
  const registration = ++registrations;
  const response = await BackendApis.registerUserWithoutLogin(params, 'android');
  // Ignores the response if a later call has started, because the later call registers another guest.
  if (registration !== registrations) return;
  if (response?.status !== 200 || !response.data) return;
  const { token, userId } = response.data;
  reportInstallation(userId).catch(reportFailure);
  // If the device can't store the token, the app still opens. The next start then registers another guest.
  await Promise.all([
    writeStored(deviceKeys.authToken, token),
    isFirstOfInstallation && writeStored(deviceKeys.lastLoginStatus, 'guest'),
  ]).catch(reportFailure);
  AuthStore.beginSession(token, userId);
  // Removes the coupons of an expired session, so that no price includes them.
  UserStore.setCouponsInfo([]);
  const user = UserStore.loadUserInfo();
  prefetchHomeAndSplashAd(userId);
  await Promise.all([user, ItemStore.getBigDealInfo()]);
}

/** Saves the parameters of the launch link, because the welcome modals depend on them. */
async function saveLinkParams() {
  const link = decodeLink(await getLaunchLink());
  const { userInfo } = UserStore;
  if (link) {
    UserStore.changeUserInfo({
      initialDynamicLinkParams: { ...userInfo.initialDynamicLinkParams, ...link.pairs },
    });
  }
}

/** Sends each request as early as possible, because start-up mostly waits for responses. */
async function loadOrRegisterUser() {
  const launchParams = readLaunchParams().catch((error): LinkParams => {
    reportFailure(error);
    return {};
  });
  const lastUserId = readStored(deviceKeys.sessionUserId);
  const token = await AuthStore.loadToken();
  const user = token ? UserStore.loadUserInfo() : registerGuest(await launchParams, true);
  if (token) prefetchHomeAndSplashAd(await lastUserId);

  // Saves a link that the user may have copied before installing the app.
  const clipboardLink = token ? undefined : persistClipboardLink().catch(reportFailure);
  const [params, loadResult] = await Promise.all([launchParams, user, clipboardLink]);
  const [status] = loadResult ?? [];
  // Registers a guest if the stored session has expired or the account was deleted.
  if (token && (!AuthStore.token || status === goneStatus)) await registerGuest(params, false);
  await saveLinkParams().catch(reportFailure);
}

let inFlight: Promise<void> | undefined;

/** Loads the user of this device, or registers a guest. Resolves without a user if the network fails. */
export function startSession(): Promise<void> {
  const sessionStart = inFlight ?? loadOrRegisterUser();
  inFlight = sessionStart;
  const clear = () => {
    if (inFlight === sessionStart) inFlight = undefined;
  };
  sessionStart.then(clear, clear);
  return sessionStart;
}

/** Lets the next `startSession` send new requests instead of waiting for a call that has timed out. */
export const abandonSessionStart = () => {
  inFlight = undefined;
};
