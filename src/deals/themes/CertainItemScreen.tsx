import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useThemeProducts } from '../../categories/ThemeProductsLoader';
import { BasicHeaderWithShareButton } from '../../links/BasicHeaderWithShareButton';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { showToast } from '../../stores/user/toast';
import { ColorPalette } from '../../ui/ColorPalette';
import { ListStateView } from '../../ui/lists/ListStateView';
import { listStatePropsOf } from '../../ui/lists/PagedList';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenLoading } from '../../ui/screens/ScreenLoading';
import { ThemeProductList } from './ThemeProductList';

/** A named list of products that the backend has put together. */
export const CertainItemScreen = observer(function CertainItemScreen() {
  const { screenName = '', isFrom } = useRouteParams('CertainItemScreen');
  const { key } = useRoute();
  const closeScreen = useCloseScreen();
  const isRewardedByFarm = isFrom === 'Grovio_outlet';
  useSetJourneyBlock(isRewardedByFarm ? isFrom : undefined);
  const theme = useThemeProducts(screenName, key);
  const { items, state, meta, isMissing } = theme;
  useEffect(() => {
    if (!isMissing) return;
    showToast('이벤트가 종료되었어요.', 3000);
    closeScreen();
  }, [isMissing, closeScreen]);
  const title = meta?.screenTitle ?? '';
  return (
    <View style={styles.screen}>
      {meta?.eventEndsAt ? (
        <BasicHeader border title={title} />
      ) : (
        <BasicHeaderWithShareButton
          border
          currentScreenCategory={screenName}
          isCertainItemScreen
          shareType="CertainItemScreen"
          title={title}
        />
      )}
      {items ? (
        <ThemeProductList screenName={screenName} theme={theme} />
      ) : state === 'failed' && !isMissing ? (
        <ListStateView {...listStatePropsOf(theme)} />
      ) : (
        <ScreenLoading hasHeader />
      )}
      {isRewardedByFarm && <GrovioPurchaseRewardIndicateButton />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
