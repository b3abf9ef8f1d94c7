import { codePushVersion } from '../config/codePushVersion';
import type * as Android from './device';

const idKey = 'device-id';

export const nativeVersion: typeof Android.nativeVersion = () => codePushVersion;
export const deviceModel: typeof Android.deviceModel = () => 'browser';
export const deviceId: typeof Android.deviceId = async () => {
  const id = localStorage.getItem(idKey) ?? crypto.randomUUID();
  localStorage.setItem(idKey, id);
  return id;
};
export const firstInstallTime: typeof Android.firstInstallTime = async () =>
  new Date(performance.timeOrigin);
export const installReferrer: typeof Android.installReferrer = async () => '';
