import { codePushVersion } from '../config/codePushVersion';
import { browserStorage } from './browser/browserStorage';
import type * as Android from './device';
import { deviceKeys } from './deviceKeys';

function readOrCreate(key: string, createValue: () => string) {
  const value = browserStorage.getItem(key) ?? createValue();
  browserStorage.setItem(key, value);
  return value;
}

export const nativeVersion: typeof Android.nativeVersion = () => codePushVersion;
export const deviceModel: typeof Android.deviceModel = () => 'browser';
export const osVersion: typeof Android.osVersion = () => '0';
export const userAgent: typeof Android.userAgent = async () => navigator.userAgent;
export const deviceId: typeof Android.deviceId = async () =>
  readOrCreate(deviceKeys.deviceId, () => crypto.randomUUID());
export const firstInstallTime: typeof Android.firstInstallTime = async () =>
  new Date(readOrCreate(deviceKeys.firstStart, () => new Date().toISOString()));
export const installReferrer: typeof Android.installReferrer = async () => '';
