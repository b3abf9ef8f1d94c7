/*
 * Builds the my-info tab of a signed-in member as one product list, with the profile, quests,
 * notices, orders, banners and visited items as header sections above the recommendations. The
 * section rows are created once, and the parts that depend on stores are observers that update
 * themselves. A pull to refresh changes the list's query key and reloads the orders.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MyInfoBannerAd } from '../ads/MyInfoBannerAd';
import { CatalogProductList, type CatalogProductListHandle } from '../catalog/CatalogProductList';
import type { SectionRow } from '../catalog/catalogRows';
import { createSectionRow } from '../catalog/catalogRows';
import { MainShortBanner } from '../deals/banners/MainShortBanner';
import { tabScrollRefs } from '../navigation/tabScrollRefs';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { newId } from '../platform/newId';
import { AB } from '../stores/experiments/AB';
import { hasToggle } from '../stores/experiments/hasToggle';
import { ModalStore } from '../stores/ModalStore';
import { refetchUserOrdersList } from '../stores/order/allOrders';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { Divider } from '../ui/screens/Divider';
import { MyInfoTitleText } from '../ui/screens/MyInfoTitleText';
import { SectionBoundary } from '../ui/screens/SectionBoundary';
import { BlackText } from '../ui/text/BlackText';
import { LazyRenderInView } from '../ui/visibility/LazyRenderInView';
import { isNewMember } from '../welcome/isNewMember';
import { OnboardingQuestBanner } from '../welcome/OnboardingQuestBanner';
import { useAutoPopup } from '../welcome/useAutoPopup';
import { MyInfoProfile } from './MyInfoProfile';
import { MyTeamOrderComponent } from './MyTeamOrderComponent';
import { PurchaseTabGroup } from './PurchaseTabGroup';
import { VisitedItemHorizontalComponent } from './VisitedItemHorizontalComponent';

const listLabel = 'MyInfo_Recommendation';

/**
 * This is defined outside the component so that its identity stays the same. React would otherwise
 * call an inline ref with null and then with the list again on each render. On unmount it stores
 * null, so `tabScrollRefs.my` can be empty.
 */
const setScrollRef = (list: CatalogProductListHandle | null) => {
  tabScrollRefs.my = list;
};

/**
 * Every section gets a boundary of its own, kept apart from its neighbours. The key must be unique
 * among the header sections.
 */
const section = (key: string, content: React.ReactNode) =>
  createSectionRow(key, <SectionBoundary>{content}</SectionBoundary>);

function Notices() {
  const navigation = useAppNavigation();
  return (
    <Touchable onPress={() => navigation.navigate('NoticeListScreen')} style={styles.notices}>
      <ImageManager size={18} source="MegaphoneBlack" />
      <BlackText style={styles.noticesText} text="공지사항" />
      <ImageManager size={14} source="Next" />
    </Touchable>
  );
}

/**
 * A banner for the quests of new members. The quests open automatically if the user has never opened them, but not
 * right after the sign-up.
 */
const FirstQuests = observer(function FirstQuests() {
  const { userInfo, currentScreenName } = UserStore;
  // A member may have no marks yet. The empty object then leaves both undefined, which counts as
  // not done and not opened.
  const { onboardingQuestDone, onboardingRBSheetOpened } = userInfo.permanentMarks ?? {};
  const isOffered = Boolean(isNewMember(userInfo) && !onboardingQuestDone);
  // `useState` keeps the value from the first render. If the sign-up result is cleared while the
  // tab stays mounted, the quests still don't pop up in that same visit.
  const [hasJustJoined] = useState(userInfo.pushNotificationSetting?.showMarketingResult);
  const isFirstVisit = !onboardingRBSheetOpened && !hasJustJoined;
  const isHere = currentScreenName === 'MainBMyInfoScreen';
  // The popup is due only if the quests are offered, this tab is the current screen and it is a
  // first visit. A member who has opened the quests before fails the last condition but keeps the
  // banner, which depends on `isOffered` alone.
  const isShown = useAutoPopup('quests', isOffered && isHere && isFirstVisit);
  // The store is changed in an effect, not during rendering, and only when `isShown` changes.
  // Closing the quests therefore doesn't reopen them at once. The check on `visible` leaves quests
  // alone that were already opened from elsewhere.
  useEffect(() => {
    if (isShown && !ModalStore.onboardingQuestModalState.visible)
      ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute: 'myInfoScreen' });
  }, [isShown]);
  return isOffered ? (
    <OnboardingQuestBanner clickRoute="myInfoScreen" style={styles.quests} />
  ) : null;
});

/**
 * The toggle is read inside this observer and not in the memoized list of sections, which would
 * keep its first answer.
 */
const ShortBanner = observer(function ShortBanner() {
  return hasToggle('mainShortBanner') ? (
    <View style={styles.banner}>
      <MainShortBanner />
    </View>
  ) : null;
});

/**
 * The group depends on the user's id, so it is worked out here at render time. Users outside group
 * b get no ad and no empty space.
 */
const BannerAd = observer(function BannerAd() {
  return AB(UserStore.userInfo._id, 'selmu1107', [5, 100]) === 'b' ? <MyInfoBannerAd /> : null;
});

export const MyInfoMemberView = observer(function MyInfoMemberView() {
  // `newId` is passed without a call, so React runs it only for the first render.
  const [queryKey, setQueryKey] = useState(newId);
  // The empty dependency list keeps the same rows for the life of the component. A value read from
  // a store or from state directly in here would go stale, so anything that changes belongs inside
  // a section's component.
  const headerSections = useMemo<SectionRow[]>(
    () => [
      section('myInfoProfile', <MyInfoProfile />),
      section('onboardingQuestSection', <FirstQuests />),
      section('appNoticeSection', <Notices />),
      section(
        'myInfoPurchaseTab',
        <>
          <MyInfoTitleText fontSize={18} text="내 주문" />
          <PurchaseTabGroup />
        </>,
      ),
      section('myTeamDealSection', <MyTeamOrderComponent />),
      section('mainShortBanner', <ShortBanner />),
      section('bannerAd', <BannerAd />),
      section(
        'visitedItemHorizontalComponent',
        <>
          <Divider />
          <LazyRenderInView
            forceRender
            intersectRatio={0}
            render={({ inView }) => <VisitedItemHorizontalComponent isViewable={inView} />}
          />
        </>,
      ),
      section(
        'myInfoRecommendationTitle',
        <MyInfoTitleText fontSize={18} text="주미보 추천 상품" />,
      ),
    ],
    [],
  );
  return (
    <View style={styles.screen}>
      <CatalogProductList
        detailParams={{
          isFrom: listLabel,
          enteringComponent: listLabel,
          initialComponent: listLabel,
        }}
        headerSections={headerSections}
        largeCategoryId={-1}
        mediumCategoryId={-1}
        onRefresh={() => {
          // The new key makes the list load its products again. The orders don't depend on that
          // key and need their own refetch.
          setQueryKey(newId());
          refetchUserOrdersList(true);
        }}
        queryKey={queryKey}
        queryVariables={{ isFrom: listLabel, enteringComponent: listLabel, initialComponent: '' }}
        ref={setScrollRef}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  notices: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    marginHorizontal: 16,
    paddingHorizontal: 14,
    borderRadius: 8,
    backgroundColor: ColorPalette.ground,
  },
  noticesText: { flex: 1 },
  quests: { paddingBottom: 12 },
  banner: { paddingVertical: 8 },
});
