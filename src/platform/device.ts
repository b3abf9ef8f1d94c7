import { requireNativeModule } from 'expo';
import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

export const nativeVersion = (): string => Application.nativeApplicationVersion ?? '';
export const deviceModel = (): string => Device.modelName ?? '';
/** The system's version as a number: on Android its API level. */
export const osVersion = (): string => String(Platform.Version);
/** As which the phone introduces itself to servers. */
export const userAgent = (): Promise<string> =>
  requireNativeModule('ExponentConstants').getWebViewUserAgentAsync();
export const deviceId = async (): Promise<string> => Application.getAndroidId();
export const firstInstallTime = (): Promise<Date> => Application.getInstallationTimeAsync();
export const installReferrer = (): Promise<string> => Application.getInstallReferrerAsync();
