import { keepInJournal } from './journal';
import type * as Android from './kakao';

export const signOutOfKakao: typeof Android.signOutOfKakao = async () =>
  keepInJournal('kakao', 'signOutOfKakao');
export const unlinkKakao: typeof Android.unlinkKakao = async () =>
  keepInJournal('kakao', 'unlinkKakao');
