import { observer } from 'mobx-react-lite';
import { checkNavigateInappropriate } from '../catalog/checkNavigateInappropriate';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { UserStore } from '../stores/UserStore';
import { ScreenMessage } from '../ui/screens/ScreenMessage';

/** Shown instead of an adult product while safe search is on. */
export const AdultsOnlyMessage = observer(function AdultsOnlyMessage() {
  const navigation = useAppNavigation();
  return (
    <ScreenMessage
      onRetry={() => checkNavigateInappropriate(navigation, { isAgeLimited: true })}
      retryText="확인하기"
      text={
        UserStore.userInfo.isAdultAuthenticated
          ? '세이프서치를 해제하면 볼 수 있어요.'
          : '본인인증을 한 성인만 볼 수 있어요.'
      }
      title="성인용 상품이에요"
    />
  );
});
