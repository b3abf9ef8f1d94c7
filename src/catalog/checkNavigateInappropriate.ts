import type { AppNavigation } from '../navigation/useAppNavigation';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';

/** If the user may not open the product, shows a dialog and returns `false`. */
export function checkNavigateInappropriate(
  navigation: Pick<AppNavigation, 'navigate' | 'push' | 'pop'>,
  product: { isAgeLimited?: boolean | null },
): boolean {
  if (!product.isAgeLimited || UserStore.isSafeSearchOff) return true;

  if (UserStore.userInfo.isAdultAuthenticated) {
    alert('세이프서치 해제', '세이프서치를 해제하시겠습니까?', [
      { text: '취소', style: 'cancel' },
      { text: '확인', onPress: () => UserStore.setIsSafeSearchOff(true) },
    ]);
  } else if (UserStore.userInfo.needsLogin) {
    alert('알림', '본 상품은 회원가입 후 확인 가능합니다.', [
      { text: '확인', onPress: () => navigation.navigate('MainBMyInfoScreen') },
      { text: '취소', style: 'cancel' },
    ]);
  } else {
    alert('알림', '본 상품은 본인인증 후 확인 가능합니다.', [
      {
        text: '확인',
        onPress: () =>
          navigation.push('SelfAuthenticationScreen', { onSuccess: () => navigation.pop() }),
      },
    ]);
  }
  return false;
}
