import { requireNativeModule } from 'expo';
import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

export const nativeVersion = (): string => Application.nativeApplicationVersion ?? '';
export const deviceModel = (): string => Device.modelName ?? '';
/** On Android the API level, such as "34". */
export const osVersion = (): string => String(Platform.Version);
export const userAgent = (): Promise<string> =>
  requireNativeModule('ExponentConstants').getWebViewUserAgentAsync();
export const deviceId = async (): Promise<string> => Application.getAndroidId();
export const firstInstallTime = (): Promise<Date> => Application.getInstallationTimeAsync();
export const installReferrer = (): Promise<string> => Application.getInstallReferrerAsync();
