/*
 * Shows a seller's shop: profile, coupon guide and a grid of products that are still on sale.
 * `SellerLoader` supplies the seller, whose list of item ids then drives the paging of the grid.
 * Following, notifications and coupons are read from `UserStore`, while the follower count comes
 * from the cached seller, so a change of following has to update both. The route decides which
 * label the opened products carry and whether the reward button appears.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../catalog/legacy/createProductListPageLoader';
import { ProductGrid } from '../catalog/legacy/ProductGrid';
import { isNotExpiredCoupons } from '../coupons/getExpiringCoupons';
import { SellerCouponFloatingButton } from '../coupons/SellerCouponFloatingButton';
import { GrovioPurchaseRewardIndicateButton } from '../missions/GrovioPurchaseRewardIndicateButton';
import { entryPointOf } from '../navigation/entryPoint';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import type { SellerBasicInfo } from '../net/endpoints/sellers';
import { onlyRecords } from '../net/onlyRecords';
import { alert } from '../platform/dialogs';
import { DealService } from '../stores/DealService';
import { queryClient } from '../stores/queryClient';
import { UserStore } from '../stores/UserStore';
import { isSameId } from '../text/isSameId';
import { ColorPalette } from '../ui/ColorPalette';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { useRestList } from '../ui/lists/useRestList';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { CouponSellerExplainModal } from './CouponSellerExplainModal';
import { FollowAlarmExplainModal } from './FollowAlarmExplainModal';
import { SellerCouponGuide } from './SellerCouponGuide';
import { SellerLoader } from './SellerLoader';
import { SellerProfile } from './SellerProfile';
import { updateCachedSellerInfo } from './useGetSellerBasicInfo';

const isFrom = 'SellerItemsScreen';
/**
 * The label passed to an opened product if the route has no `initialComponent` and the visit isn't
 * from the farming game.
 */
const cardType = 'ItemScreen_SellerItem_SeeMore';
/**
 * Counts ids per request, not products shown, since filtering happens after the answer.
 */
const pageSize = 24;

/** Types of deals whose products are labeled "더블할인가" if the user has the seller's coupon. */
const dealsWithCoupon = ['newBrandDeal', 'mainBanner', 'timeDeal'];
/**
 * The one entry point of the game's service that doesn't show the reward button by itself.
 * `isFromGrovio` still shows it.
 */
const journeyWithoutReward = 'Grovio_FashionMission';

export function SellerItemsScreen() {
  const { isFromGrovio, sellerId, sellerInfo } = useRouteParams('SellerItemsScreen');
  // Some callers pass `sellerId` instead of `sellerInfo`.
  const id = (isFromGrovio || !sellerInfo ? sellerId : sellerInfo._id) ?? '';
  // The key remounts everything for another seller, so an open sheet or a running change doesn't
  // carry over. An id of '' makes the loader show its message for a missing seller.
  return (
    <SellerLoader key={id} sellerId={id}>
      {(seller) => <SellerShop seller={seller} />}
    </SellerLoader>
  );
}

/** Follows or unfollows a seller. Unfollowing also turns off the seller's notifications. */
async function toggleFollowing(sellerId: string, isFollowing: boolean) {
  // Read before the first request, so that the later steps use the state at the time of the press
  // even if the store changes meanwhile.
  const hadAlarm = UserStore.userInfo.alarmingSellerIds?.includes(sellerId);
  const difference = isFollowing ? -1 : 1;
  // Returns before the cache is touched, so a refused change leaves the displayed count as it was.
  if (!(await UserStore.updateUserSellerFollowing(sellerId, difference)))
    return alert('', '팔로우 중 오류가 발생했습니다. 잠시 후 다시 시도해주세요.');
  if (hadAlarm) await UserStore.updateUserAgreeFollowAlarm(sellerId, -1);
  // Adjusts the cached counts instead of loading the seller again. Following turns 5 followers
  // into 6, and unfollowing turns them back into 5.
  updateCachedSellerInfo(sellerId, ({ followersNum = 0, alarmAgreeUsersNum = 0 }) => ({
    followersNum: followersNum + difference,
    alarmAgreeUsersNum: alarmAgreeUsersNum - (hadAlarm ? 1 : 0),
  }));
}

/**
 * Must stay an observer: the button text and the coupon come from `UserStore` during rendering,
 * and would otherwise not follow its changes.
 */
const SellerShop = observer(function SellerShop({ seller }: { seller: SellerBasicInfo }) {
  const { isFromGrovio, initialComponent } = useRouteParams('SellerItemsScreen');
  const navigation = useAppNavigation();
  // One state for both sheets, so at most one of them is open.
  const [openSheet, setOpenSheet] = useState<'coupon' | 'alarm'>();
  const [isChanging, run] = useOneAtATime();
  const { _id, sellerDisplayName, sellerItemStats, permanentMarks } = seller;

  // The order of these ids is the order of the shop, and positions in this array serve as page
  // positions.
  const ids = (sellerItemStats?.items ?? []).map(({ itemId }) => itemId);
  const pages = useRestList({
    queryKey: ['sellerItems', _id],
    load: createProductListPageLoader(async (start) => {
      const deals = new DealService(queryClient);
      deals.loadIndices();
      const items = onlyRecords(await BackendApis.getItemsInfo(ids.slice(start, start + pageSize)));
      if (!items) return undefined;
      // Advances by ids requested, however many products survive the filter. With 30 ids, the
      // pages start at 0 and 24, and 48 is past the end. A page that is filtered to nothing still
      // names the next one.
      const nextStart = start + pageSize;
      return {
        status: 200,
        data: (await deals.attachDealTypes(items)).filter(
          ({ soldOut, outOfStock, characteristicItem }) =>
            !soldOut && !outOfStock && !characteristicItem?.isSecretItem,
        ),
        nextPage: nextStart < ids.length ? nextStart : undefined,
      };
    }),
  });

  const isFollowing = UserStore.userInfo.followingSellerIds?.includes(_id) ?? false;
  const toggleFollow = () => {
    // Opens the sheet at once, without waiting for the request. Unfollowing opens nothing.
    if (!isFollowing) setOpenSheet('alarm');
    run(() => toggleFollowing(_id, isFollowing));
  };
  // Takes the first coupon that is bound to this seller and not expired. Its presence moves the
  // guide, changes its text and permits the deal label on products.
  const coupon = UserStore.couponsInfo.find(
    (each) =>
      each.condition?.type === 'bySeller' &&
      isSameId(each.condition.sellerId, _id) &&
      isNotExpiredCoupons(each),
  );
  // Only sellers who agreed to give coupons get a guide. It is built once and placed either above
  // the list or, without a coupon, inside the list's header.
  const couponGuide = permanentMarks?.didAgreeIssuingCoupon && (
    <SellerCouponGuide
      amount={permanentMarks.repurchaseCouponAmount}
      hasCoupon={coupon !== undefined}
      onPress={() => {
        setOpenSheet('coupon');
        BackendApis.recordEventLog('Seller_Items_Screen', 'Seller_Coupon_Explain_RBSheet');
      }}
    />
  );
  // A visit counts as rewarded if the route says so directly, or if its entry point belongs to the
  // game and isn't the excluded one.
  const isRewarded =
    isFromGrovio ||
    (entryPointOf(initialComponent).service === 'Grovio' &&
      initialComponent !== journeyWithoutReward);
  return (
    <View style={styles.screen}>
      <BasicHeader title={sellerDisplayName} />
      {/* Outside the list, so that the guide stays visible while the user scrolls. */}
      {coupon && couponGuide}
      <ProductGrid
        emptyText="지금은 판매 중인 상품이 없어요."
        isFrom={isFrom}
        ListHeaderComponent={
          <>
            <SellerProfile
              isChanging={isChanging}
              isFollowing={isFollowing}
              onFollow={toggleFollow}
              onOpenReviews={() =>
                navigation.navigate('SellerReviewsScreen', { sellerInfo: seller })
              }
              seller={seller}
            />
            {!coupon && couponGuide}
          </>
        }
        pageParams={({ dealType, attachedDealType }) => ({
          // Purchases with the label "GrovioPurchaseScreen" earn a reward in the farming game.
          initialComponent: initialComponent || (isFromGrovio ? 'GrovioPurchaseScreen' : cardType),
          payload: {
            hasBySellerSpecialCoupon:
              coupon !== undefined &&
              dealsWithCoupon.includes(String(dealType ?? attachedDealType)),
          },
        })}
        pages={pages}
        type={cardType}
      />
      {isRewarded && <GrovioPurchaseRewardIndicateButton />}
      <SellerCouponFloatingButton bySellerCoupons={coupon} />
      <CouponSellerExplainModal
        modalVisible={openSheet === 'coupon'}
        setModalVisible={() => setOpenSheet(undefined)}
      />
      <FollowAlarmExplainModal
        alarmAgree={seller.alarmAgreeUsersNum}
        modalVisible={openSheet === 'alarm'}
        sellerId={_id}
        setModalVisible={() => setOpenSheet(undefined)}
      />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
