import { PermissionsAndroid, Platform } from 'react-native';
import { deviceKeys } from './deviceKeys';
import { readStored, removeStored, writeStored } from './storage';
import { timeoutAfterResume } from './timeoutAfterResume';

/**
 * "denied": not granted, but the system may still ask the user. "blocked": can be granted only in the system settings.
 * "limited": granted for some items. "unavailable": the device has no such permission.
 */
export type PermissionResult = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

export type DevicePermission =
  | 'photos'
  | 'contacts'
  | 'activity'
  /** Motion data on iOS. */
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
      // This permission is also granted if the user allows the exact position.
      return PERMISSIONS.ACCESS_COARSE_LOCATION;
    case 'backgroundLocation':
      return apiLevel >= 29 ? PERMISSIONS.ACCESS_BACKGROUND_LOCATION : undefined;
    case 'notifications':
      return apiLevel >= 33 ? PERMISSIONS.POST_NOTIFICATIONS : undefined;
  }
}

const resultWithoutRequest = (permission: DevicePermission): PermissionResult =>
  ['photos', 'activity', 'notifications'].includes(permission) ? 'granted' : 'unavailable';

/**
 * Android doesn't reveal whether a permission is blocked, so the app stores refusals: "true" if permanent, otherwise
 * "once".
 */
const refusalKey = (name: SystemName) => `${deviceKeys.refusedPermission}${name}`;

/** The user has granted the permission, so an earlier refusal no longer counts. */
async function clearRefusal(name: SystemName): Promise<PermissionResult> {
  await removeStored(refusalKey(name)).catch(() => {});
  return 'granted';
}

/** Returns the status without asking the user. */
export async function checkPermission(permission: DevicePermission): Promise<PermissionResult> {
  const name = getSystemName(permission);
  if (!name) return resultWithoutRequest(permission);
  if (await PermissionsAndroid.check(name)) return clearRefusal(name);
  return (await readStored(refusalKey(name))) === 'true' ? 'blocked' : 'denied';
}

/** Since Android 12, the exact position can only be requested together with the approximate position. */
async function request(name: SystemName) {
  if (name !== PERMISSIONS.ACCESS_COARSE_LOCATION) return PermissionsAndroid.request(name);
  const positions = [name, PERMISSIONS.ACCESS_FINE_LOCATION];
  return (await PermissionsAndroid.requestMultiple(positions))[name];
}

/** If Android refuses a request within this time, it has probably shown no dialog. */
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

/** Android refuses a second request while a dialog is open, so requests wait for each other. */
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

/** `onSilentRefusal` is called if the system refuses without a dialog. */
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
  // The first refusal doesn't count as permanent, because Android also returns "never_ask_again" if the user presses
  // the back key.
  const isPermanent = result === 'never_ask_again' && (await readStored(refusalKey(name))) !== null;
  await writeStored(refusalKey(name), isPermanent ? 'true' : 'once').catch(() => {});
  return isSilent || isPermanent ? 'blocked' : 'denied';
}
