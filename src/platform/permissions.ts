import { PermissionsAndroid, Platform } from 'react-native';
import { deviceKeys } from './deviceKeys';
import { readStored, writeStored } from './storage';

/**
 * "denied": not granted, but the system may still ask. "blocked": only the system's settings can grant it. "limited":
 * granted for the pictures that the user chose. "unavailable": the device knows no such permission.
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

function systemNameOf(permission: DevicePermission): SystemName | undefined {
  const apiLevel = Number(Platform.Version);
  switch (permission) {
    case 'photos':
      return apiLevel >= 33 ? PERMISSIONS.READ_MEDIA_IMAGES : PERMISSIONS.READ_EXTERNAL_STORAGE;
    case 'contacts':
      return PERMISSIONS.READ_CONTACTS;
    case 'activity':
      return apiLevel >= 29 ? PERMISSIONS.ACTIVITY_RECOGNITION : undefined;
    case 'motion':
      return undefined;
    case 'location':
      return PERMISSIONS.ACCESS_FINE_LOCATION;
    case 'backgroundLocation':
      return apiLevel >= 29 ? PERMISSIONS.ACCESS_BACKGROUND_LOCATION : undefined;
    case 'notifications':
      return apiLevel >= 33 ? PERMISSIONS.POST_NOTIFICATIONS : undefined;
  }
}

/** Older systems did not guard everything for which newer ones ask. */
const withoutQuestion = (permission: DevicePermission): PermissionResult =>
  permission === 'activity' || permission === 'notifications' ? 'granted' : 'unavailable';

/** The system says only when asked that it will never ask again, so this is remembered. */
const refusalKey = (name: SystemName) => `${deviceKeys.refusedPermission}${name}`;

const sharesChosenPictures = async (name: SystemName) =>
  name === PERMISSIONS.READ_MEDIA_IMAGES &&
  (await PermissionsAndroid.check(PERMISSIONS.READ_MEDIA_VISUAL_USER_SELECTED));

/** Answers without asking the user. */
export async function checkPermission(permission: DevicePermission): Promise<PermissionResult> {
  const name = systemNameOf(permission);
  if (!name) return withoutQuestion(permission);
  if (await PermissionsAndroid.check(name)) return 'granted';
  if (await sharesChosenPictures(name)) return 'limited';
  return (await readStored(refusalKey(name))) ? 'blocked' : 'denied';
}

/** Since Android 12 the system may ignore a question for the exact position alone: the user can give a rough one. */
async function askSystem(name: SystemName) {
  if (name !== PERMISSIONS.ACCESS_FINE_LOCATION) return PermissionsAndroid.request(name);
  const positions = [name, PERMISSIONS.ACCESS_COARSE_LOCATION];
  return (await PermissionsAndroid.requestMultiple(positions))[name];
}

const openQuestions = new Map<SystemName, ReturnType<typeof askSystem>>();
let lastQuestion: Promise<unknown> = Promise.resolve();

/** The system takes one question at a time: to a second one it answers as if the user had refused for good. */
function askInTurn(name: SystemName) {
  const open = openQuestions.get(name);
  if (open) return open;
  const question = lastQuestion
    .then(() => askSystem(name))
    .finally(() => openQuestions.delete(name));
  openQuestions.set(name, question);
  lastQuestion = question.catch(() => {});
  return question;
}

/** Lets the system ask the user, which it does unless the answer stands. */
export async function askPermission(permission: DevicePermission): Promise<PermissionResult> {
  const name = systemNameOf(permission);
  if (!name) return withoutQuestion(permission);
  const answer = await askInTurn(name);
  if (answer === 'granted') return 'granted';
  if (await sharesChosenPictures(name)) return 'limited';
  if (answer === 'denied') return 'denied';
  await writeStored(refusalKey(name), 'true');
  return 'blocked';
}
