import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { ROOT_SCREENS } from '../navigation/routes';
import { alert } from '../platform/dialogs';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { prepareShop } from './prepareShop';
import { showSplashAd } from './splashAd';
import { startUp } from './startUp';

/** The start has ended without a user. A press tries again, as often as it takes. */
function explainFailure() {
  // The maintenance page says why, and its end starts the application anew.
  if (ModalStore.maintenanceMode.visible) return;
  const tryAgain = async () => {
    await startUp();
    if (!UserStore.userInfo._id) explainFailure();
  };
  alert('네트워크 연결 문제 발생', '연결이 원활하지 않습니다. 잠시 후 다시 시도해주세요.', [
    { text: '확인', style: 'cancel', onPress: tryAgain },
  ]);
}

const openShop = () =>
  navigationRef.resetRoot({ index: 0, routes: [{ name: ROOT_SCREENS.MainStackNavigator }] });

/** Plain white under the launch image, until there is a user for whom the shop can open. */
export const SplashScreen = observer(function SplashScreen() {
  const { _id: userId } = UserStore.userInfo;
  // Nothing while the start is under way, an empty text when it has ended without a user.
  const settledUserId = AppInitializationStore.isInitialized ? userId : undefined;
  const preparation = useRef<ReturnType<typeof prepareShop>>(undefined);
  const isOpening = useRef(false);

  useEffect(() => {
    if (userId) preparation.current = prepareShop(userId);
  }, [userId]);

  useEffect(() => {
    if (settledUserId === undefined || isOpening.current) return;
    if (!settledUserId) return explainFailure();
    isOpening.current = true;
    preparation.current
      ?.then((ad) => ad && showSplashAd(settledUserId, ad))
      .then(openShop, openShop);
  }, [settledUserId]);

  return <View style={styles.screen} />;
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
