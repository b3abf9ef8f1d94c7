/*
 * Shows brand deals either as a grid or as rows under a header of deal types, with a quest timer
 * above them. Settings come from two places, the config for the entry point and the route
 * parameters, and are merged field by field. The list reports its scroll events to the timer
 * header through a ref, and the header asks for the reward when the time ends. The journey label
 * derived at the start ties together the journey block, the reward texts and the product links.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { SearchButton } from '../../categories/SearchButton';
import { BrandDealItemV2 } from '../../deals/brand/BrandDealItemV2';
import { BrandDealTypeHeader } from '../../deals/brand/BrandDealTypeHeader';
import { useNewBrandDealQueries } from '../../deals/brand/useNewBrandDealQueries';
import {
  BrowsingQuestTimerHeader,
  type QuestListEvents,
} from '../../missions/BrowsingQuestTimerHeader';
import { describePurchaseRewards } from '../../missions/describePurchaseRewards';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { entryPointOf } from '../../navigation/entryPoint';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { finishQuest } from '../finishQuest';
import { findQuestRewardRequest } from './findQuestRewardRequest';
import { getBrandDealListConfig } from './getBrandDealListConfig';

/**
 * For these entry points the journey label is built from the deal type instead of the entry name.
 */
const withoutOwnLabel = ['Grovio_grovioBrandDealScreenBrowsingQuest', 'Grovio_BrandDealScreen'];

/** Brand deals for the farming game and the lottery. Texts and rewards depend on `enteringComponent`. */
export function GrovioNewBrandDealScreen() {
  const params = useRouteParams('GrovioNewBrandDealScreen');
  // The defaulted isFrom labels the lists, whereas the query further down gets the raw route
  // value, which may be undefined.
  const { enteringComponent = '', dealType = '', isFrom = enteringComponent } = params;
  const navigation = useAppNavigation();
  const listConfig = getBrandDealListConfig(enteringComponent);
  // This choice reaches beyond the layout: it also decides which kind of brand deal query is
  // enabled and whether the header of deal types appears.
  const isGrid = listConfig.isGrid || params.isDealRecommend;
  const isLottery = entryPointOf(enteringComponent).service === 'Lokri';
  // Entering from 'Grovio_BrandDealScreen' with the type 'grovioBrand' gives
  // 'Grovio_grovioBrandDealScreen'. An empty entry name takes the same path, while any other name
  // is used as it is.
  const journey =
    enteringComponent && !withoutOwnLabel.includes(enteringComponent)
      ? enteringComponent
      : `Grovio_${dealType}DealScreen`;
  useSetJourneyBlock(journey);
  // Usage is recorded under the entry name as received, not under the journey label, and again if
  // that name changes.
  useEffect(() => {
    UserStore.uploadUserUsage(enteringComponent);
  }, [enteringComponent]);

  // The two flags are opposites, so the query loads either all brand deals for the grid or the
  // deals of the active type for the rows.
  const deals = useNewBrandDealQueries({
    priorityScreen: params.priorityScreen ?? (isLottery ? 'lokri' : 'grovio'),
    isAllBrandDeal: isGrid,
    enabledBrandDealType: !isGrid,
    dealTypes: params.dealTypes,
    enteringComponent,
    isFrom: params.isFrom,
  });
  // May be undefined. The result is used twice below, to finish the quest and to decide whether a
  // countdown is shown at all.
  const requestReward = findQuestRewardRequest(params);
  const quest = useRef<QuestListEvents>(null);
  // Shared by both layouts, so the timer gets the same scroll events from the grid and from the
  // rows. The optional calls cover events that arrive while the header isn't mounted.
  const list = {
    isFrom,
    pages: deals.pages,
    onScroll: ((event) => quest.current?.onScroll(event)) as QuestListEvents['onScroll'],
    onScrollBeginDrag: () => quest.current?.onScrollBeginDrag(),
    onScrollEndDrag: () => quest.current?.onScrollEndDrag(),
  };
  // A reward text from the route wins unless the config fixes the reward; after that come the
  // described purchase rewards, and an empty text becomes undefined. The config can switch a timer
  // on, but its absence doesn't switch off one that the route enables. Products of type
  // 'grovioBrand' take the screen's own deal type in both layouts. In the rows, other products
  // keep theirs and fall back to the screen's if they have none.
  return (
    <View style={styles.screen}>
      <BasicHeader title={params.title || '브랜드딜'} />
      {(listConfig.hasSearch || params.visibleSearch) && (
        <SearchButton
          hideCartButton
          isCategoryGatheredScreen
          onPress={() =>
            navigation.navigate('SearchScreen', {
              grovioEnteringComponent: enteringComponent,
              isGrovioSearchMission: params.isGrovioSearchMission,
            })
          }
          placeholderType={params.placeholderType ?? 'grovioDefault'}
        />
      )}
      <BrowsingQuestTimerHeader
        buyingReward={
          (!listConfig.isRewardFixed && params.buyingReward) ||
          describePurchaseRewards(journey).join(', ') ||
          undefined
        }
        enabledIntervalTimer={listConfig.timer === 'interval' || params.enabledIntervalTimer}
        enabledScrollTimer={listConfig.timer === 'scroll' || params.enabledScrollTimer}
        isViewingQuest={listConfig.isViewingQuest}
        onTimeEnd={() => finishQuest(params.referenceId, requestReward)}
        ref={quest}
        scrollQuestReward={listConfig.scrollQuestReward ?? params.scrollQuestReward}
        scrollTimerStopDelay={params.scrollTimerStopDelay}
        timerSeconds={params.timer}
        // No countdown if the reward can't be claimed.
        visibleTimerSection={
          Boolean(params.referenceId || requestReward) &&
          (listConfig.timer !== undefined || params.isBrowsingQuestAvailable)
        }
      />
      {!isGrid && (
        <>
          <BrandDealTypeHeader
            activeId={deals.activeBrandDealId}
            brandDealTypeHeader={deals.brandDealTypeHeader}
            enteringComponent={enteringComponent}
            setActiveId={deals.setActiveBrandDealId}
          />
          <View style={styles.gap} />
        </>
      )}
      {isGrid ? (
        <ProductGrid
          {...list}
          dealType={dealType}
          pageParams={(item) => (item.dealType === 'grovioBrand' ? { type: dealType } : {})}
          type={journey}
        />
      ) : (
        <PagedItemList
          {...list}
          contentContainerStyle={styles.list}
          emptyText="오늘은 준비된 상품이 모두 팔렸어요."
          flatListRef={deals.flatListRef as never}
          ItemSeparatorComponent={Gap}
          mainDataRenderFunction={(item, label) => (
            <BrandDealItemV2
              dealType={item.dealType === 'grovioBrand' ? dealType : (item.dealType ?? dealType)}
              enteringComponent={journey}
              isFrom={label}
              item={item}
              key={item._id}
            />
          )}
        />
      )}
      {enteringComponent !== 'Lokri_BrandDealScreen' && <GrovioPurchaseRewardIndicateButton />}
    </View>
  );
}

/**
 * Defined outside the screen so that its identity is stable; a component created during render
 * would make React remount the separators each time.
 */
const Gap = () => <View style={styles.gap} />;

/**
 * The gap style serves twice, as the space under the header of deal types and as the separator
 * between rows, so changing its height moves both.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  list: { paddingHorizontal: 16 },
  gap: { height: 8 },
});
