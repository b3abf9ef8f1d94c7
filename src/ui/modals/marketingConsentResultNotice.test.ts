/*
 * Checks the texts of the notice against a fixed clock.
 */
import { marketingConsentResultTexts } from './marketingConsentResultNotice';

test("states the user's decision and the time in Korea", () => {
  // Korea is nine hours ahead of UTC, so 21:05 on December 24 becomes 6:05 on December 25.
  jest.useFakeTimers({ now: new Date('2026-12-24T21:05:00Z') });
  const choices = { receivingAdsNotification: true, receivingNightNotification: false };
  expect(marketingConsentResultTexts(choices, '알림 설정')).toMatchObject({
    time: '2026년 12월 25일 6시 5분',
    marketing: '마케팅 정보 수신에 동의하셨습니다.',
    night: '야간 마케팅 정보 수신을 거부하셨습니다.',
    location: '[알림 설정] 에서 수정 가능합니다.',
  });
  jest.useRealTimers();
});
