import { initializeKakaoSDK } from '@react-native-kakao/core';
import { login, logout, unlink } from '@react-native-kakao/user';
import { AppConfig } from '../config/AppConfig';

let preparation: Promise<unknown> | undefined;
/** Only who uses Kakao pays for starting its SDK. */
export const prepareKakao = () => {
  preparation ??= Promise.resolve(initializeKakaoSDK(AppConfig.kakaoAppKey));
  return preparation;
};

/** What Kakao calls a user who turns back: before its question, and at it. */
const turnedBack = ['Cancelled', 'AccessDenied'];

/** Lets the user sign in at Kakao. Fails when the user turns back there. */
export async function signInWithKakao(): Promise<{ accessToken?: string }> {
  await prepareKakao();
  try {
    return await login();
  } catch (failure) {
    if (turnedBack.includes((failure as { code?: string }).code ?? '')) throw failure;
    // KakaoTalk is there, but nobody has signed in to it.
    return login({ useKakaoAccountLogin: true });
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
