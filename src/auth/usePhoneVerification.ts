import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { AuthStore } from '../stores/AuthStore';
import { normalizePhoneNumber } from '../text/normalizePhoneNumber';
import { sharedClock } from '../ui/timers/sharedClock';
import { useClockWhileVisible } from '../ui/timers/useClockWhileVisible';
import { onlyDigits } from './onlyDigits';

const codeExpirySeconds = 180;
const resendCooldownSeconds = 30;
const maxNumberLength = 11;
const codeLength = 4;

const notify = (message: string) => alert('오류', message);
const subscribeToNothing = () => () => {};

/** `getPhoneNumberError` returns a message if the number can't be used. */
export function usePhoneVerification(
  getPhoneNumberError?: (phoneNumber: string) => string | undefined,
) {
  const [phoneNumber, setPhoneNumber] = useState('');
  /** When a code was last sent to the current number. `undefined` after a failed request. */
  const [sentAt, setSentAt] = useState<number>();
  const [code, setCode] = useState('');
  const [isRequestingCode, setIsRequestingCode] = useState(false);
  const currentNumber = useRef('');
  const requestedNumber = useRef('');
  // Ignores responses that arrive after unmounting.
  useEffect(
    () => () => {
      currentNumber.current = '';
    },
    [],
  );

  // Timers may stop while the phone sleeps, so the elapsed time is calculated from `sentAt`.
  const clock = useClockWhileVisible();
  const seconds = useSyncExternalStore(sentAt ? clock.subscribe : subscribeToNothing, () => {
    const elapsedSeconds = sentAt ? Math.floor((sharedClock.now() - sentAt) / 1000) : 0;
    return Math.min(codeExpirySeconds, Math.max(0, elapsedSeconds));
  });

  const changeNumber = (text: string) => {
    const digits = normalizePhoneNumber(text, maxNumberLength);
    currentNumber.current = digits;
    setPhoneNumber(digits);
    setSentAt(undefined);
    setIsRequestingCode(false);
  };

  const requestCode = async () => {
    const errorMessage = getPhoneNumberError?.(phoneNumber);
    if (errorMessage) return notify(errorMessage);
    if (phoneNumber.length < 9 || !phoneNumber.startsWith('01'))
      return notify('정확한 휴대전화 번호를 입력해주세요.');
    // Ignores further taps during the request, because each new code makes the previous code invalid.
    if (requestedNumber.current === phoneNumber) return;
    requestedNumber.current = phoneNumber;
    setIsRequestingCode(true);
    const response = await BackendApis.requestVerificationNumber(phoneNumber, null, 0);
    if (requestedNumber.current === phoneNumber) requestedNumber.current = '';
    // Ignores a stale response after the user has changed the number.
    if (currentNumber.current !== phoneNumber) return;
    setIsRequestingCode(false);
    if (!response) {
      setSentAt(undefined);
      return notify('인증번호 발송에 실패했습니다.\n정확한 휴대전화 번호를 입력해주세요.');
    }
    AuthStore.setIsExistingUser(response.existingUser);
    AuthStore.setIsOverCohortLimit(response.limited);
    setCode('');
    setSentAt(Date.now());
  };

  return {
    /** Digits only. */
    phoneNumber,
    changeNumber,
    requestCode,
    isRequestingCode,
    sentAt,
    code,
    changeCode: (text: string) => setCode(onlyDigits(text, codeLength)),
    secondsToResend: Math.max(0, resendCooldownSeconds - seconds),
    secondsLeft: Math.max(0, codeExpirySeconds - seconds),
  };
}

export type PhoneVerification = ReturnType<typeof usePhoneVerification>;
