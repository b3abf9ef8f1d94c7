import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { UserStore } from '../stores/UserStore';
import { checkNavigateInappropriate } from '../ui/checkNavigateInappropriate';
import { ScreenMessage } from '../ui/ScreenMessage';

/** Stands in place of a product that a link has led to without the question that every card asks. */
export const AdultsOnly = observer(function AdultsOnly() {
  const navigation = useAppNavigation();
  const { isAdultAuthenticated, needsLogin } = UserStore.userInfo;
  const ask = useCallback(() => {
    checkNavigateInappropriate(navigation, { isAgeLimited: true });
  }, [navigation]);
  // Who comes back from the sign-in or the proof of age is asked for the next step.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another answer leads to another question
  useFocusEffect(useCallback(ask, [ask, isAdultAuthenticated, needsLogin]));
  return (
    <ScreenMessage
      onRetry={ask}
      retryText="확인하기"
      text="본인인증을 한 성인만 볼 수 있어요."
      title="성인용 상품이에요"
    />
  );
});
