import { alert } from '../platform/dialogs';
import { type KakaoMessage, shareKakaoMessage } from '../platform/kakaoShare';
import { UserStore } from '../stores/UserStore';
import { pathOfShareLink } from './pathOfShareLink';

export function notifyIfKakaoQuotaUsedUp(): boolean {
  const isUsedUp = UserStore.toggles.some(
    ({ kakaoLinkQuotaLimit, allKakaoLinkQuotaLimit }) =>
      kakaoLinkQuotaLimit === true || allKakaoLinkQuotaLimit === true,
  );
  if (isUsedUp) {
    alert(
      '',
      '현재 카카오톡을 통한 공유 횟수가 폭주하여 공유에 실패했어요. 다른 공유 버튼을 이용해주세요.',
    );
  }
  return isUsedUp;
}

export const showKakaoFailure = () =>
  alert(
    '카카오톡 공유 실패',
    '카카오톡이 설치되어 있는지 확인해주세요. 계속 진행이 안될 시 내 정보 > 고객 문의로 문의 바랍니다.',
  );

interface LinkMessage extends Pick<KakaoMessage, 'templateId' | 'serverCallbackArgs'> {
  link: string;
  extraArgs?: KakaoMessage['templateArgs'];
}

export async function shareLinkByKakao({
  link,
  extraArgs,
  ...message
}: LinkMessage): Promise<void> {
  const templateArgs = {
    ...extraArgs,
    userName: UserStore.userInfo.userName,
    path: pathOfShareLink(link),
  };
  try {
    await shareKakaoMessage({ ...message, templateArgs });
  } catch {
    showKakaoFailure();
  }
}
