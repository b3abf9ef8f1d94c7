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
import { prefetchShop } from './prepareShop';

const goneStatus = 410;

async function reportInstallation(userId: string) {
  const installId = await attributionId();
  if (installId) await BackendApis.setAppsFlyerUID(installId, userId);
}

let registrations = 0;

async function registerGuest(params: LinkParams, isFirstOfInstallation: boolean) {
  const registration = ++registrations;
  const response = await BackendApis.registerUserWithoutLogin(params, 'android');
  // The response to an abandoned start must not replace the guest of the next start.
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
  prefetchShop(userId);
  await Promise.all([user, ItemStore.getBigDealInfo()]);
}

/** Adds the parameters of the launch link to the user record, because welcome modals depend on these parameters. */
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
  if (token) prefetchShop(await lastUserId);

  // Saves a link from the clipboard during the registration, because the app opens this link soon after start-up.
  const clipboardLink = token ? undefined : persistClipboardLink().catch(reportFailure);
  const [params, loadResult] = await Promise.all([launchParams, user, clipboardLink]);
  const [status] = loadResult ?? [];
  // Registers a guest if the session has expired, which cleared the token, or if the account was deleted.
  if (token && (!AuthStore.token || status === goneStatus)) await registerGuest(params, false);
  await saveLinkParams().catch(reportFailure);
}

let inFlight: Promise<void> | undefined;

/**
 * Loads the user of this device into the stores, or registers a guest. Without a network, resolves without a user.
 * Concurrent calls share one start, so that only one guest is registered.
 */
export function startSession(): Promise<void> {
  const sessionStart = inFlight ?? loadOrRegisterUser();
  inFlight = sessionStart;
  const clear = () => {
    if (inFlight === sessionStart) inFlight = undefined;
  };
  sessionStart.then(clear, clear);
  return sessionStart;
}

/** Makes the next `startSession` begin again after a timeout. The abandoned start may still load a user. */
export const abandonSessionStart = () => {
  inFlight = undefined;
};
