import * as Application from 'expo-application';
import * as Device from 'expo-device';

export const nativeVersion = (): string => Application.nativeApplicationVersion ?? '';
export const deviceModel = (): string => Device.modelName ?? '';
export const deviceId = async (): Promise<string> => Application.getAndroidId();
export const firstInstallTime = (): Promise<Date> => Application.getInstallationTimeAsync();
export const installReferrer = (): Promise<string> => Application.getInstallReferrerAsync();
