/*
 * Lists price winner items under an optional banner and a mission bar for the pedometer. The
 * reward data from the route drives it: one entering component turns on the full mission, whose
 * claim reports that same component to the backend. The hook and the bar get the same mission
 * object, so the progress and the text belong together.
 */
import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { BrowsingMissionBar } from '../../miniservices/BrowsingMissionBar';
import { useBrowsingMission } from '../../miniservices/useBrowsingMission';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { farmBannerHeightToWidth } from '../FarmShopLayout';
import { usePriceWinnerItems } from './usePriceWinnerItems';

const rewarded = 'Pemzi_basicPurchase';

/** Products that a competitor also sells. A quest of the pedometer opens this list. */
export function PemziWinnerDealScreen() {
  const { commonPurchaseReward = {} } = useRouteParams('PemziWinnerDealScreen');
  const { text, source, rewardText, enteringComponent } = commonPurchaseReward;
  // For another entering component just the reward text is kept. The remaining mission data is
  // dropped, so a different entry point can't start this quest with its own settings.
  const mission = enteringComponent === rewarded ? commonPurchaseReward : { rewardText };
  const { width } = useZumivoWindowDimensions();
  // Passes no check, unlike the farm's winner deal screen, so this list isn't limited to products
  // that are cheaper here.
  const pages = usePriceWinnerItems(useRoute().key);
  const quest = useBrowsingMission(mission, () => BackendApis.pemziUpdateData(rewarded));
  useSetJourneyBlock(enteringComponent ?? null);
  // The banner needs an explicit height, computed from the window width with the same proportion
  // as the farm's banners; without a source it takes no space.
  return (
    <View style={styles.screen}>
      <BasicHeader border title={text} />
      {source && (
        <SizedPicture height={width * farmBannerHeightToWidth} uri={source} width={width} />
      )}
      <BrowsingMissionBar
        paidText="축하합니다! 토브카에서 보상을 확인하세요!"
        quest={quest}
        mission={mission}
      />
      <ProductGrid
        dealType="Winner"
        isFrom="grovioWinnerDeal"
        onRefresh={pages.refresh}
        pageParams={({ itemWinnerId }) => ({ itemWinnerId, type: 'Winner' })}
        pages={pages}
        refreshing={pages.isRefreshing}
        type={rewarded}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
