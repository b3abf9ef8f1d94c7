import { initializeKakaoSDK } from '@react-native-kakao/core';
import { isKakaoTalkLoginAvailable, login, logout, unlink } from '@react-native-kakao/user';
import { AppConfig } from '../config/AppConfig';
import { timeoutAfterResume } from './timeoutAfterResume';

async function startKakao() {
  await initializeKakaoSDK(AppConfig.kakaoAppKey);
  // The start is only in line by now, and other modules may get ahead of it. This answer comes after it.
  await isKakaoTalkLoginAvailable();
}

let sdkStart: Promise<void> | undefined;
/** Only who uses Kakao pays for starting its SDK. */
export const prepareKakao = () => {
  sdkStart ??= startKakao();
  return sdkStart;
};

/** What Kakao calls a user who turns back: before its question, and at it. */
const cancelCodes = ['Cancelled', 'AccessDenied'];

/**
 * Lets the user sign in at Kakao. Fails when the user turns back there, and gives nothing when they have come back past
 * Kakao's page.
 */
export async function signInWithKakao(): Promise<{ accessToken?: string } | undefined> {
  await prepareKakao();
  try {
    return await timeoutAfterResume(login());
  } catch (failure) {
    if (cancelCodes.includes((failure as { code?: string }).code ?? '')) throw failure;
    // KakaoTalk is there, but nobody has signed in to it.
    return timeoutAfterResume(login({ useKakaoAccountLogin: true }));
  }
}
export async function signOutOfKakao(): Promise<void> {
  await prepareKakao();
  await logout();
}
/** Ends the link between the user's Kakao account and the application. */
export async function unlinkKakao(): Promise<void> {
  await prepareKakao();
  await unlink();
}
