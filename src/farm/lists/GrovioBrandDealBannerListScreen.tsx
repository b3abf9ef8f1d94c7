/*
 * Lists brand banners that lead to the brands' product lists, above which a mission bar may ask
 * the user to browse or to buy. The route data sets the mission, and the countdown's start and end
 * are kept in state here. Tapping a banner passes the mission data and both timer values on, so
 * the next screen knows how far the quest has come.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { describePurchaseRewards } from '../../missions/describePurchaseRewards';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { MissionBar } from '../../missions/MissionBar';
import { entryPointOf } from '../../navigation/entryPoint';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { addObjectParticle } from '../../text/addObjectParticle';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { ListStateView } from '../../ui/lists/ListStateView';
import { useRefetchCacheWhenStale } from '../../ui/loading/useRefetchCacheWhenStale';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';

const minutesPerDay = 1440;
/**
 * Brand banners share this fixed height, while the top banner scales with the window: at a width
 * of 360 it is 108 high.
 */
const bannerHeight = 145;

export function GrovioBrandDealBannerListScreen() {
  const { data = {} } = useRouteParams('GrovioBrandDealBannerListScreen');
  const { enteringComponent, timer = minutesPerDay, isCleared, reward, missionText = '' } = data;
  // The entry point decides the title, the top banner and the purchase reward button, but not
  // whether a countdown runs.
  const isAd = entryPointOf(enteringComponent).list === 'brandAd';
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  /** Start of the countdown. If `isAd` is `true`, the brands' product lists continue the same countdown. */
  const [enteredAt, setEnteredAt] = useState<Date>();
  // Handed over with enteredAt when a banner is tapped, so that the product list can tell a
  // finished countdown from a running one.
  const [timeEnd, setTimeEnd] = useState(false);
  const banners = useQuery({
    queryKey: ['brandDealBanners'],
    // The empty array matters because TanStack Query doesn't accept undefined as the result of a
    // query.
    queryFn: async () =>
      (await unwrap(BackendApis.getDealInfoByAdType('mainBannerAdData'))).data ?? [],
  });
  // Has to name the same key as the query above; change the two together.
  useRefetchCacheWhenStale(['brandDealBanners']);
  useEffect(() => {
    BackendApis.recordEventLog('GrovioBannerDealScreen', 'view');
  }, []);
  // A cleared quest shows the rewards for buying, with a general word for a reward if none are
  // described. Otherwise a countdown appears, provided there is a mission text. The state view
  // below covers loading, failure and an empty list alike, but banners already loaded stay visible
  // during a refetch.
  return (
    <View style={styles.screen}>
      <BasicHeader title={isAd ? '그로비오 브랜드 초특가' : '브랜드 초특가'} />
      {isAd && <ImageManager source="BrandDealTopBanner" style={{ width, height: width * 0.3 }} />}
      {isCleared ? (
        <MissionBar
          textBefore={`상품을 구매하면 ${addObjectParticle(describePurchaseRewards(enteringComponent).join('와 ') || '보상')} 받아요!`}
        />
      ) : (
        missionText !== '' && (
          <QuestCountdownBar
            textAfter={missionText}
            minutes={timer}
            onStart={setEnteredAt}
            claimReward={() => {
              // Set before the request is sent, so a banner tapped while the reward is still being
              // claimed already carries the finished state.
              setTimeEnd(true);
              return finishQuest(undefined, () =>
                BackendApis.grovioAdBrowsingComplete(enteringComponent),
              );
            }}
          />
        )
      )}
      <ScreenScrollView>
        {banners.data?.map(({ _id, adType, bannerImageUri, title }) => (
          <Touchable
            accessibilityLabel={title ?? '브랜드 초특가 상품 보기'}
            key={_id}
            onPress={() =>
              navigation.navigate('BrandDealProductItemListScreen', {
                adType,
                enteringComponent,
                bannerImageUri,
                bannerId: _id,
                timer,
                isCleared,
                reward,
                missionText,
                grovioQuestLinkEnteredAt: enteredAt,
                timeEnd,
              })
            }
          >
            <SizedPicture height={bannerHeight} uri={bannerImageUri} width={width} />
          </Touchable>
        ))}
        {!banners.data?.length && (
          <ListStateView
            count={0}
            emptyText="오늘은 진행 중인 브랜드 특가가 없어요."
            hasFailed={banners.isError}
            isLoading={banners.isFetching}
            onRetry={banners.refetch}
          />
        )}
      </ScreenScrollView>
      {isAd && <GrovioPurchaseRewardIndicateButton />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
