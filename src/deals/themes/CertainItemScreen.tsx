import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type LoadedTheme, ThemeProductsLoader } from '../../categories/ThemeProductsLoader';
import { BasicHeaderWithShareButton } from '../../links/BasicHeaderWithShareButton';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { useJourneyBlock } from '../../stores/item/useJourneyBlock';
import { showToast } from '../../stores/user/toast';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { ListState } from '../../ui/lists/ListState';
import { LoaderSlot } from '../../ui/lists/LoaderSlot';
import { useLoadedState } from '../../ui/lists/useLoadedState';
import { ScreenLoading } from '../../ui/ScreenLoading';
import { ThemeProductList } from './ThemeProductList';

/** The products that the shop has put together under a name, for an event or a promise. */
export const CertainItemScreen = observer(function CertainItemScreen() {
  const { screenName = '', isFrom } = useRouteParams('CertainItemScreen');
  const { key } = useRoute();
  const [attempt, setAttempt] = useState(0);
  const { state, ref, handleLoaded, handleLoading, handleLoadError } =
    useLoadedState<LoadedTheme>();
  const closeScreen = useCloseScreen();
  const isRewardedByFarm = isFrom === 'Grovio_outlet';
  useJourneyBlock(isRewardedByFarm ? isFrom : undefined);
  const receive = useCallback(
    (theme: LoadedTheme | null) => {
      if (theme) return handleLoaded(theme);
      showToast('이벤트가 종료되었어요.', 3000);
      closeScreen();
    },
    [handleLoaded, closeScreen],
  );
  const theme = state._s === 'loaded' ? state.data : undefined;
  const title = theme?.meta?.screenTitle ?? '';
  return (
    <View style={styles.screen}>
      {theme?.meta?.eventEndsAt ? (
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
      <LoaderSlot handleLoadError={handleLoadError} handleLoading={handleLoading} key={attempt}>
        <ThemeProductsLoader
          onLoaded={receive}
          queryKey={`${key}:${attempt}`}
          ref={ref}
          screenName={screenName}
        />
      </LoaderSlot>
      {theme && (
        <ThemeProductList
          loadMore={() => ref.current?.loadMore()}
          screenName={screenName}
          theme={theme}
        />
      )}
      {state._s === 'error' && (
        <ListState
          count={0}
          hasFailed
          isLoading={false}
          onRetry={() => setAttempt((attempts) => attempts + 1)}
        />
      )}
      {(state._s === 'idle' || state._s === 'loading') && <ScreenLoading />}
      {isRewardedByFarm && <GrovioPurchaseRewardIndicateButton />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
