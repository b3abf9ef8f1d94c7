/*
 * Shows the user's coupons and mobile vouchers in two tabs under one header. The first tab reloads
 * the user's coupons through `useLoadOnFocus`, reads them from `UserStore` and puts them above the
 * list of coupons on offer. Route parameters choose the first tab and pass a coupon id to the
 * overlay, which lies outside the tabs and so works with either.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { canSwipeTabs } from '../platform/canSwipeTabs';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ListStateView } from '../ui/lists/ListStateView';
import { useLoadOnFocus } from '../ui/loading/useLoadOnFocus';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { screenLayout } from '../ui/screens/screenLayout';
import { TextAtom } from '../ui/text/TextAtom';
import { CouponComponent } from './CouponComponent';
import { GifticonList } from './gifticons/GifticonList';
import { CouponOfferList, CouponSectionTitle } from './offers/CouponOfferList';
import { PendingCouponOverlay } from './PendingCouponOverlay';

/**
 * Created once outside the component, because a new navigator on each render would remount the
 * tabs and lose their state.
 */
const Tabs = createMaterialTopTabNavigator();
/**
 * Must match the `name` of each `Tabs.Screen` below, since `initialTab` is checked against this
 * list.
 */
const tabNames = ['상품 쿠폰', '모바일 쿠폰'];

export function CouponListScreen() {
  // A missing or unknown `initialTab` gives no initial route name, so the navigator opens its
  // first tab.
  const { couponId, initialTab = '' } = useRouteParams('CouponListScreen');
  const { width } = useZumivoWindowDimensions();
  // With `lazy`, a tab renders only once it is opened, so the voucher list does no work before
  // that. `initialLayout` gives the tabs a width before they are measured.
  return (
    <View style={styles.screen}>
      <BasicHeader title="쿠폰함" />
      <Tabs.Navigator
        // The back key leaves the screen, like the arrow in the header.
        backBehavior="none"
        initialLayout={{ width }}
        // Remounts the tabs if a link opens the other tab while this screen is already open.
        key={initialTab}
        initialRouteName={tabNames.includes(initialTab) ? initialTab : undefined}
        screenLayout={screenLayout}
        screenOptions={{
          lazy: true,
          sceneStyle: styles.scene,
          swipeEnabled: canSwipeTabs,
          tabBarActiveTintColor: '#30333d',
          tabBarAllowFontScaling: false,
          tabBarInactiveTintColor: ColorPalette.gray60,
          tabBarIndicatorStyle: { height: 2, backgroundColor: '#30333d' },
          tabBarLabelStyle: { fontSize: 16, fontWeight: '600', textTransform: 'none' },
        }}
      >
        <Tabs.Screen component={CouponList} name="상품 쿠폰" />
        <Tabs.Screen component={GifticonList} name="모바일 쿠폰" />
      </Tabs.Navigator>
      <PendingCouponOverlay couponId={couponId} />
    </View>
  );
}

const CouponList = observer(function CouponList() {
  // `state` matters only while the list is empty. Coupons already in the store stay visible during
  // a reload or after a failed one.
  const { state, load } = useLoadOnFocus(UserStore.loadUserCoupons);
  const coupons = UserStore.couponsInfo;
  return (
    <CouponOfferList
      header={
        <View>
          <CouponSectionTitle text="내가 받은 쿠폰!" />
          {!coupons.length && <NoCoupons onRetry={load} state={state} />}
        </View>
      }
      headerRows={coupons.map((coupon) => (
        <CouponComponent isScreenHeader item={coupon} key={coupon._id} />
      ))}
      isFrom="CouponListScreen"
      title="즉시 사용 가능한 쿠폰!"
    />
  );
});

/**
 * An empty list alone doesn't prove that the user has no coupons. The text that says so appears
 * only in the state `came`. Before that, the view shows loading for `awaited` and otherwise offers
 * a retry through `onRetry`.
 */
const NoCoupons = ({ state, onRetry }: { state: string; onRetry: () => void }) =>
  state === 'came' ? (
    <View style={styles.none}>
      <ImageManager size={50} source="Coupon" />
      <TextAtom color={ColorPalette.gray60} fontSize={16} text="받은 쿠폰이 없습니다" />
    </View>
  ) : (
    <View style={styles.unknown}>
      <ListStateView count={1} hasFailed isLoading={state === 'awaited'} onRetry={onRetry} />
    </View>
  );

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  scene: { backgroundColor: ColorPalette.ground },
  // `unknown` and `none` have the same height, so that the offers below don't move if the user has no coupons.
  unknown: { minHeight: 130, justifyContent: 'center' },
  none: { minHeight: 130, alignItems: 'center', gap: 8, paddingVertical: 24 },
});
