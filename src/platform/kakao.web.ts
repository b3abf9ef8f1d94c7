import { AppConfig } from '../config/AppConfig';
import { alert } from './dialogs';
import { keepInJournal } from './journal';
import type * as Android from './kakao';

interface TrialAccount {
  accessToken: string;
  about: string;
  nickname?: string;
}

/** The local backend has Kakao accounts to try; here one is chosen in place of Kakao's own page. */
export const signInWithKakao: typeof Android.signInWithKakao = async () => {
  const response = await fetch(`${AppConfig.kakaoApiUrl}/accounts`);
  const accounts: TrialAccount[] = await response.json();
  return new Promise((done) =>
    alert('카카오 계정 선택', '시험용 계정이에요.', [
      ...accounts.map(({ accessToken, about, nickname = '이름 없음' }) => ({
        text: `${nickname} (${about})`,
        onPress: () => done({ accessToken }),
      })),
      { text: '취소', style: 'cancel', onPress: () => done({}) },
    ]),
  );
};
export const signOutOfKakao: typeof Android.signOutOfKakao = async () =>
  keepInJournal('kakao', 'signOutOfKakao');
export const unlinkKakao: typeof Android.unlinkKakao = async () =>
  keepInJournal('kakao', 'unlinkKakao');
