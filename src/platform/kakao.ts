import { initializeKakaoSDK } from '@react-native-kakao/core';
import { isKakaoTalkLoginAvailable, login, logout, unlink } from '@react-native-kakao/user';
import { AppConfig } from '../config/AppConfig';
import { timeoutAfterResume } from './timeoutAfterResume';

async function startKakao() {
  await initializeKakaoSDK(AppConfig.kakaoAppKey);
  // Waits until the SDK is ready. `initializeKakaoSDK` resolves earlier.
  await isKakaoTalkLoginAvailable();
}

let sdkStart: Promise<void> | undefined;
/** Starts the SDK on first use, because most users don't need it. */
export const prepareKakao = () => {
  sdkStart ??= startKakao();
  return sdkStart;
};

const cancelCodes = ['Cancelled', 'AccessDenied'];

/** Rejects if the user cancels. Returns `undefined` if the user returns to the app without a result. */
export async function signInWithKakao(): Promise<{ accessToken?: string } | undefined> {
  await prepareKakao();
  try {
    return await timeoutAfterResume(login());
  } catch (failure) {
    if (cancelCodes.includes((failure as { code?: string }).code ?? '')) throw failure;
    // Falls back to Kakao's web page, for example if the user isn't signed in to KakaoTalk.
    return timeoutAfterResume(login({ useKakaoAccountLogin: true }));
  }
}
export async function signOutOfKakao(): Promise<void> {
  await prepareKakao();
  await logout();
}
export async function unlinkKakao(): Promise<void> {
  await prepareKakao();
  await unlink();
}
