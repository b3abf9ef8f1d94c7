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
  // The answer to a start that was given up must not replace the guest of the next one.
  if (registration !== registrations) return;
  if (response?.status !== 200 || !response.data) return;
  const { token, userId } = response.data;
  reportInstallation(userId).catch(reportFailure);
  // A phone that cannot store the token still gets a shop, and another guest at its next start.
  await Promise.all([
    writeStored(deviceKeys.authToken, token),
    isFirstOfInstallation && writeStored(deviceKeys.lastLoginStatus, 'guest'),
  ]).catch(reportFailure);
  AuthStore.beginSession(token, userId);
  // Those of an ended session must not lower any price.
  UserStore.setCouponsInfo([]);
  const user = UserStore.loadUserInfo();
  prefetchShop(userId);
  await Promise.all([user, ItemStore.getBigDealInfo()]);
}

/** The shop greets its user by what the link says, and may do so before the link has opened anything. */
async function saveLinkParams() {
  const link = decodeLink(await getLaunchLink());
  const { userInfo } = UserStore;
  if (link) {
    UserStore.changeUserInfo({
      initialDynamicLinkParams: { ...userInfo.initialDynamicLinkParams, ...link.pairs },
    });
  }
}

/** Everything leaves as soon as it can be asked for: a phone waits for each round of requests longer than it computes. */
async function loadOrRegisterUser() {
  const launchParams = readLaunchParams().catch((error): LinkParams => {
    reportFailure(error);
    return {};
  });
  const lastUserId = readStored(deviceKeys.sessionUserId);
  const token = await AuthStore.loadToken();
  const user = token ? UserStore.loadUserInfo() : registerGuest(await launchParams, true);
  if (token) prefetchShop(await lastUserId);

  // Beside the registration: the shop opens without waiting long for the rest, and then looks for a link that was kept.
  const clipboardLink = token ? undefined : persistClipboardLink().catch(reportFailure);
  const [params, loadResult] = await Promise.all([launchParams, user, clipboardLink]);
  const [status] = loadResult ?? [];
  // A session that had expired was ended by its first request.
  if (token && (!AuthStore.token || status === goneStatus)) await registerGuest(params, false);
  await saveLinkParams().catch(reportFailure);
}

let inFlight: Promise<void> | undefined;

/**
 * Ends with the user of this device in the stores: the one it had, or else a new guest. Without a network with none.
 * Whoever asks meanwhile waits for the same one: two would register two guests.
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

/** It takes too long: the next one begins anew. This one may still bring its user until then. */
export const abandonSessionStart = () => {
  inFlight = undefined;
};
