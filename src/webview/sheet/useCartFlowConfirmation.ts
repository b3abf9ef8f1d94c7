import { useEffect, useRef } from 'react';
import { deviceKeys } from '../../platform/deviceKeys';
import { alert } from '../../platform/dialogs';
import { readStored, writeStored } from '../../platform/storage';

/** Asked when the user taps "다음" on the first and the second page of `OutsideShopCartFlow`. */
const questions = [
  { key: deviceKeys.hasShownLoginModal, text: '로그인을 완료하신게 맞나요?', yes: '완료했어요' },
  { key: deviceKeys.hasShownCartModal, text: '장바구니에 상품을 담으셨나요?', yes: '담았어요' },
];

/** Asks each question once per device. */
export function useCartFlowConfirmation() {
  const confirmed = useRef<boolean[]>([]);
  useEffect(() => {
    for (const [page, { key }] of questions.entries())
      readStored(key).then(
        (answer) => {
          confirmed.current[page] = answer === 'true';
        },
        () => {
          // If the stored answer can't be read, the user is asked again.
        },
      );
  }, []);

  return (page: number, onContinue: () => void) => {
    const question = questions[page];
    if (!question || confirmed.current[page]) return onContinue();
    const answer = (next: () => void) => () => {
      writeStored(question.key, 'true').then(
        () => {
          confirmed.current[page] = true;
        },
        () => {},
      );
      next();
    };
    alert('잠깐!', question.text, [
      { text: '아니요', onPress: answer(() => {}) },
      { text: question.yes, onPress: answer(onContinue) },
    ]);
  };
}
