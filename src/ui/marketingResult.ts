import type { PushNotificationSetting } from '../net/records/UserInfo';
import { inKorea } from '../text/inKorea';
import type { ModalElement } from './ElementListModal';

/** What the law wants told to whoever has decided on marketing messages: the decision and its time. */
export function marketingResult(
  { receivingAdsNotification, receivingNightNotification }: PushNotificationSetting = {},
  /** Where the decision can be changed. */
  place: '알림 설정' | '내 정보 > 설정',
  onConfirm: () => void,
): ModalElement[] {
  const decision = (isAgreed?: boolean) => (isAgreed ? '에 동의하셨습니다.' : '을 거부하셨습니다.');
  return [
    {
      type: 'text',
      text: '마케팅 정보 수신 동의 처리 결과 안내',
      style: { fontSize: 16, fontWeight: 'bold', marginVertical: 20 },
    },
    { type: 'text', text: inKorea().format('YYYY년 M월 D일 H시 m분'), style: { fontSize: 13 } },
    {
      type: 'text',
      text: `마케팅 정보 수신${decision(receivingAdsNotification)}`,
      style: { fontSize: 13, fontWeight: 'bold' },
    },
    {
      type: 'text',
      text: `야간 마케팅 정보 수신${decision(receivingNightNotification)}`,
      style: { fontSize: 13, fontWeight: 'bold' },
    },
    {
      type: 'text',
      text: `[${place}] 에서 수정 가능합니다.`,
      style: { fontSize: 13, marginTop: 20 },
    },
    { type: 'button', rightButtonText: '확인', onPressRight: onConfirm },
  ];
}
