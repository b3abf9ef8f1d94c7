import { PermissionsAndroid, Platform } from 'react-native';
import { deviceKeys } from './deviceKeys';
import { readStored, removeStored, writeStored } from './storage';
import { timeoutAfterResume } from './timeoutAfterResume';

/**
 * "denied": not granted, but the system may still ask. "blocked": only the system's settings can grant it. "limited":
 * granted for a part. "unavailable": the device knows no such permission.
 */
export type PermissionResult = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

export type DevicePermission =
  | 'photos'
  | 'contacts'
  | 'activity'
  /** The permission by which iOS guards motion data. */
  | 'motion'
  | 'location'
  | 'backgroundLocation'
  | 'notifications';

type SystemName = Parameters<typeof PermissionsAndroid.check>[0];

const { PERMISSIONS } = PermissionsAndroid;

function getSystemName(permission: DevicePermission): SystemName | undefined {
  const apiLevel = Number(Platform.Version);
  switch (permission) {
    case 'photos':
    case 'motion':
      return undefined;
    case 'contacts':
      return PERMISSIONS.READ_CONTACTS;
    case 'activity':
      return apiLevel >= 29 ? PERMISSIONS.ACTIVITY_RECOGNITION : undefined;
    case 'location':
      // Who may know the exact position may know the approximate one.
      return PERMISSIONS.ACCESS_COARSE_LOCATION;
    case 'backgroundLocation':
      return apiLevel >= 29 ? PERMISSIONS.ACCESS_BACKGROUND_LOCATION : undefined;
    case 'notifications':
      return apiLevel >= 33 ? PERMISSIONS.POST_NOTIFICATIONS : undefined;
  }
}

/**
 * Older systems did not guard everything for which newer ones ask. Pictures need no permission: the user hands over each
 * one in a window of the system.
 */
const resultWithoutRequest = (permission: DevicePermission): PermissionResult =>
  ['photos', 'activity', 'notifications'].includes(permission) ? 'granted' : 'unavailable';

/**
 * The system says only when asked that it will never ask again, so this is remembered: "once" after a first refusal,
 * "true" after one for good.
 */
const refusalKey = (name: SystemName) => `${deviceKeys.refusedPermission}${name}`;

/** The system takes back what an application has not used for months, and may then ask the user again. */
async function clearRefusal(name: SystemName): Promise<PermissionResult> {
  await removeStored(refusalKey(name)).catch(() => {});
  return 'granted';
}

/** Answers without asking the user. */
export async function checkPermission(permission: DevicePermission): Promise<PermissionResult> {
  const name = getSystemName(permission);
  if (!name) return resultWithoutRequest(permission);
  if (await PermissionsAndroid.check(name)) return clearRefusal(name);
  return (await readStored(refusalKey(name))) === 'true' ? 'blocked' : 'denied';
}

/** Since Android 12 the user chooses between the exact position and the approximate one. */
async function request(name: SystemName) {
  if (name !== PERMISSIONS.ACCESS_COARSE_LOCATION) return PermissionsAndroid.request(name);
  const positions = [name, PERMISSIONS.ACCESS_FINE_LOCATION];
  return (await PermissionsAndroid.requestMultiple(positions))[name];
}

/** Nobody has read a question and left it any sooner. */
const minDialogMs = 700;

async function requestFromSystem(name: SystemName) {
  const requestedAt = performance.now();
  const result = await request(name);
  const isSilent = result === 'never_ask_again' && performance.now() - requestedAt < minDialogMs;
  return { result, isSilent };
}

type SystemResponse = Awaited<ReturnType<typeof requestFromSystem>>;
const openRequests = new Map<SystemName, Promise<SystemResponse | undefined>>();
let lastRequest: Promise<unknown> = Promise.resolve();

/** The system takes one question at a time: to a second one it answers as if the user had refused for good. */
function enqueueRequest(name: SystemName) {
  const openRequest = openRequests.get(name);
  if (openRequest) return openRequest;
  const pendingRequest = lastRequest
    .then(() => timeoutAfterResume(requestFromSystem(name)))
    .finally(() => openRequests.delete(name));
  openRequests.set(name, pendingRequest);
  lastRequest = pendingRequest.catch(() => {});
  return pendingRequest;
}

/**
 * Lets the system ask the user, which it does unless the answer stands. `onSilentRefusal` hears that it has refused without
 * a question: the user had done so for good, perhaps in an earlier version, which noted nothing.
 */
export async function requestPermission(
  permission: DevicePermission,
  onSilentRefusal?: () => void,
): Promise<PermissionResult> {
  const name = getSystemName(permission);
  if (!name) return resultWithoutRequest(permission);
  const response = await enqueueRequest(name);
  if (!response) return checkPermission(permission);
  const { result, isSilent } = response;
  if (result === 'granted') return clearRefusal(name);
  if (isSilent) onSilentRefusal?.();
  // The system says "never again" also when the user has left its question with the back key, be it in a hurry, or when a
  // hosted page is asking for something. So it counts from the second time on: the settings, to which that leads, can
  // grant it either way.
  const isPermanent = result === 'never_ask_again' && (await readStored(refusalKey(name))) !== null;
  // A full phone has heard the answer all the same.
  await writeStored(refusalKey(name), isPermanent ? 'true' : 'once').catch(() => {});
  return isSilent || isPermanent ? 'blocked' : 'denied';
}
