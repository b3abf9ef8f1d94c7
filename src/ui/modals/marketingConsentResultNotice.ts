/*
 * Builds the notice that confirms the user's marketing choices. The stored settings and the
 * current time in Korea become texts, the texts become elements, and the elements go into a modal
 * for the queue. Nothing is shown here: the caller has to queue the result.
 */
import type { PushNotificationSetting } from '../../net/records/UserInfo';
import type { QueuedModal } from '../../stores/ModalStore';
import { UserStore } from '../../stores/UserStore';
import { toKoreanTime } from '../../text/toKoreanTime';
import type { ModalElement } from './ElementListModal';

type SettingsLocation = '알림 설정' | '내 정보 > 설정';

/** Returns the confirmation that the law requires after a decision on marketing messages. */
export function marketingConsentResultTexts(
  { receivingAdsNotification, receivingNightNotification }: PushNotificationSetting = {},
  location: SettingsLocation,
) {
  // The particle differs with the verb, so it is part of the ending: '에' for consent, '을' for
  // refusal. An undefined choice counts as a refusal.
  const decision = (isAgreed?: boolean) => (isAgreed ? '에 동의하셨습니다.' : '을 거부하셨습니다.');
  return {
    title: '마케팅 정보 수신 동의 처리 결과 안내',
    time: toKoreanTime().format('YYYY년 M월 D일 H시 m분'),
    marketing: `마케팅 정보 수신${decision(receivingAdsNotification)}`,
    night: `야간 마케팅 정보 수신${decision(receivingNightNotification)}`,
    location: `[${location}] 에서 수정 가능합니다.`,
  };
}

/** Add the returned modal to `ModalStore.showingQueue`. */
export function marketingConsentResultNotice(
  settingsLocation: SettingsLocation,
  close: () => void,
): QueuedModal {
  // The choices and the time are fixed at this moment, so store the user's decision before calling
  // this function.
  const { title, time, marketing, night, location } = marketingConsentResultTexts(
    UserStore.userInfo.pushNotificationSetting,
    settingsLocation,
  );
  // A button element runs nothing but its callback, so this has to close the modal and also clear
  // the flag.
  const confirm = () => {
    close();
    UserStore.setShowMarketingResult(false);
  };
  const elementInfo: ModalElement[] = [
    {
      type: 'text',
      text: title,
      style: { fontSize: 16, fontWeight: 'bold', marginVertical: 20 },
    },
    { type: 'text', text: time, style: { fontSize: 13 } },
    { type: 'text', text: marketing, style: { fontSize: 13, fontWeight: 'bold' } },
    { type: 'text', text: night, style: { fontSize: 13, fontWeight: 'bold' } },
    { type: 'text', text: location, style: { fontSize: 13, marginTop: 20 } },
    { type: 'button', rightButtonText: '확인', onPressRight: confirm },
  ];
  return { modalName: 'CRMModal', visible: true, visibleAt: 'All', elementInfo };
}
