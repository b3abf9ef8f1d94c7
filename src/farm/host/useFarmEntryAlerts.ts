import { useEffect } from 'react';
import type { ParamsOf } from '../../navigation/RouteParams';
import { type AppNavigation, useAppNavigation } from '../../navigation/useAppNavigation';
import { withFocusGuard } from '../../navigation/withFocusGuard';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { useCloseOrGoBack } from '../../webview/useCloseOrGoBack';

const title = '🍅 안내 🍅';

const isClosed = () => UserStore.toggles.some(({ GrovioQuickLink }) => GrovioQuickLink === false);

/** Shows an alert if the game has been discontinued. */
export function useFarmClosedAlert() {
  const close = useCloseOrGoBack();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only on mount
  useEffect(() => {
    if (isClosed())
      alert(title, '서비스가 종료되었습니다.', [{ text: '확인', onPress: () => close() }]);
  }, []);
}

type FarmParams = Partial<ParamsOf<'GrovioMain'>>;

function requestLogin(navigation: AppNavigation, params: FarmParams) {
  const { zumivoInvitorId, isAlreadyExist, itemType, shareType, enteringType } = params;
  const entry = { zumivoInvitorId, isAlreadyExist, itemType, shareType, enteringType };
  alert(title, '그로비오 이용을 위해 로그인이 필요해요!', [
    {
      text: '로그인하러 가기',
      onPress: () => navigation.navigate('MainBMyInfoScreen', { ...entry, isFromGrovioLink: true }),
    },
  ]);
}

/** Sets the param `isAlreadyExist` to `false` if the user no longer has a farm. Links can contain an outdated value. */
async function correctIsAlreadyExist(navigation: AppNavigation, { isAlreadyExist }: FarmParams) {
  const activeNavigation = withFocusGuard(navigation);
  const response = await BackendApis.getSpecificOngoingGrovioInfo({
    fieldsProjected: JSON.stringify({ _id: 1 }),
  });
  if (response?.status === 200 && !response.data?._id && isAlreadyExist)
    activeNavigation.navigate('GrovioMain', { isAlreadyExist: false });
}

function showCoffeeEventStatus({ isAlreadyExist }: FarmParams) {
  const event = UserStore.toggles.find(({ GrovioCoffeeEvent }) => GrovioCoffeeEvent);
  const open = '작물을 키우기 시작하면 자동으로 이벤트에 응모돼요!';
  const endedText = '아쉽지만 이벤트가 종료되어 참여가 어려워요';
  alert(
    '신규 그로비오 농부님 이벤트',
    isAlreadyExist
      ? '아쉽지만 이미 참여하셨거나, 작물을 키우고 계셔서 참여가 어려워요'
      : event?.GrovioCoffeeEvent === true
        ? open
        : endedText,
  );
}

/** Shows alerts when the game opens, for example if the user has to sign in. */
export function useFarmEntryAlerts(params: FarmParams) {
  const navigation = useAppNavigation();
  useFarmClosedAlert();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only on mount
  useEffect(() => {
    if (isClosed()) return;
    if (UserStore.userInfo.needsLogin) requestLogin(navigation, params);
    else if (params.zumivoInvitorId) correctIsAlreadyExist(navigation, params);
    else if (params.shareType === 'zumivoWeb_GrovioCoffeeEvent') showCoffeeEventStatus(params);
  }, []);
}
