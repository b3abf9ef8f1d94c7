import { createElement } from 'react';
import { AppConfig } from '../config/AppConfig';
import { KakaoAccountPanel, type TrialAccount } from './browser/KakaoAccountPanel';
import { recordSdkCall } from './browser/recordSdkCall';
import { renderInNewRoot } from './browser/renderInNewRoot';
import type * as Android from './kakao';

export const signInWithKakao: typeof Android.signInWithKakao = async () => {
  const response = await fetch(`${AppConfig.kakaoApiUrl}/accounts`);
  const accounts: TrialAccount[] = await response.json();
  return new Promise((resolve, reject) =>
    renderInNewRoot((close) =>
      createElement(KakaoAccountPanel, {
        accounts,
        onChoose: ({ accessToken }) => {
          close();
          resolve({ accessToken });
        },
        onClose: () => {
          close();
          reject(new Error('The user has cancelled the sign-in with Kakao.'));
        },
      }),
    ),
  );
};
export const signOutOfKakao: typeof Android.signOutOfKakao = async () =>
  recordSdkCall('kakao', 'signOutOfKakao');
export const unlinkKakao: typeof Android.unlinkKakao = async () =>
  recordSdkCall('kakao', 'unlinkKakao');
