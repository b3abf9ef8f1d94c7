/*
 * Shows a page of discounted products under a header, an optional banner and, for players whose
 * entry point belongs to the `brandAd` list, a bar about their quest. The list component owns two
 * flags: whether the grid is scrolled, which hides the banner and the divider, and whether the
 * quest's time has ended. The second flag goes down to the bar, and the countdown inside the bar
 * reports its end back up through a callback.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { describePurchaseRewards } from '../../missions/describePurchaseRewards';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { MissionBar } from '../../missions/MissionBar';
import { QuestCountdown } from '../../missions/QuestCountdown';
import { entryPointOf } from '../../navigation/entryPoint';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { addObjectParticle } from '../../text/addObjectParticle';
import { toEpochMs } from '../../text/toKoreanTime';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import type { PagedList } from '../../ui/lists/PagedList';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { SlideAnimation } from '../../ui/pictures/SlideAnimation';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { Divider } from '../../ui/screens/Divider';
import { useServerClockOffset } from '../../ui/timers/useServerTime';

/**
 * Width divided by height: a window 390 wide gives a banner 390 / (78 / 29) = 145 high.
 */
const pictureRatio = 78 / 29;

/**
 * The order of the checks matters: a cleared quest wins over a running countdown. The last return
 * serves two cases, an ended quest with its message and a quest that can't count yet with an empty
 * text.
 */
function RewardText({ onTimeEnd, hasEnded }: { onTimeEnd: () => void; hasEnded: boolean }) {
  const {
    enteringComponent,
    isCleared,
    reward = describePurchaseRewards(enteringComponent).join(', '),
    grovioQuestLinkEnteredAt,
    timer,
    missionText,
  } = useRouteParams('BrandDealProductItemListScreen');
  const clockOffset = useServerClockOffset();
  if (isCleared)
    return <MissionBar textBefore={`상품을 구매하면 ${addObjectParticle(reward)} 받아요!`} />;
  // The entry time is on the server's clock, so the offset is subtracted to put it on the phone's
  // clock. If the server is 3,600,000 ms ahead, 10:00 becomes 09:00. Until the offset is known, no
  // countdown starts.
  if (grovioQuestLinkEnteredAt && clockOffset !== undefined && !hasEnded)
    return (
      <MissionBar
        textAfter={missionText}
        textBefore="상품을 "
        seconds={
          <QuestCountdown
            onTimeEnd={onTimeEnd}
            timerMinutes={timer}
            timeStamp={toEpochMs(grovioQuestLinkEnteredAt) - clockOffset}
          />
        }
      />
    );
  return (
    <MissionBar textBefore={hasEnded ? '다 구경했어요! 보상은 이전 화면에서 확인하세요' : ''} />
  );
}

export function BrandDealProductList({ pages }: { pages: PagedList<LegacyItem> }) {
  const params = useRouteParams('BrandDealProductItemListScreen');
  const { adType = 'unknown', enteringComponent, bannerId, bannerImageUri, dealType } = params;
  const { width } = useZumivoWindowDimensions();
  const [isScrolled, setIsScrolled] = useState(false);
  // The route's `timeEnd` only gives the starting value. Later only the countdown's callback
  // changes the flag, and it never goes back to false.
  const [hasEnded, setHasEnded] = useState(params.timeEnd ?? false);
  const isQuest = entryPointOf(enteringComponent).list === 'brandAd';
  useEffect(() => {
    // The view is recorded once for each combination of banner and entry point, and not at all if
    // either is missing.
    if (!bannerId || !enteringComponent) return;
    const location = `GrovioBannerDeal_ProductList_${bannerId}_${enteringComponent}`;
    BackendApis.recordEventLog(location, 'view');
  }, [bannerId, enteringComponent]);
  return (
    <View style={styles.screen}>
      <BasicHeader border title="브랜드 제품 초특가" />
      {bannerImageUri && (
        <SlideAnimation isVisible={!isScrolled}>
          <SizedPicture height={width / pictureRatio} uri={bannerImageUri} width={width} />
        </SlideAnimation>
      )}
      {isQuest && <RewardText hasEnded={hasEnded} onTimeEnd={() => setHasEnded(true)} />}
      {!isScrolled && <Divider width={width} />}
      <ProductGrid
        dealType={dealType}
        type={enteringComponent}
        isFrom={`${adType}#${enteringComponent ?? 'default'}`}
        pages={pages}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
      />
      {isQuest && <GrovioPurchaseRewardIndicateButton />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
