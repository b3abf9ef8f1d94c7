import { createElement } from 'react';
import { AppConfig } from '../config/AppConfig';
import { drawOver } from './browser/drawOver';
import { keepInJournal } from './browser/journal';
import { KakaoAccountPanel, type TrialAccount } from './browser/KakaoAccountPanel';
import type * as Android from './kakao';

export const signInWithKakao: typeof Android.signInWithKakao = async () => {
  const response = await fetch(`${AppConfig.kakaoApiUrl}/accounts`);
  const accounts: TrialAccount[] = await response.json();
  return new Promise((done, fail) =>
    drawOver((close) =>
      createElement(KakaoAccountPanel, {
        accounts,
        onChoose: ({ accessToken }) => {
          close();
          done({ accessToken });
        },
        onClose: () => {
          close();
          fail(new Error('The user has left the sign-in at Kakao.'));
        },
      }),
    ),
  );
};
export const signOutOfKakao: typeof Android.signOutOfKakao = async () =>
  keepInJournal('kakao', 'signOutOfKakao');
export const unlinkKakao: typeof Android.unlinkKakao = async () =>
  keepInJournal('kakao', 'unlinkKakao');
