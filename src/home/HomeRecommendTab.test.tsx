import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { testBackend } from '../../backend/startTestBackend';
import { ScreenBrowsingRewardProvider } from '../missions/ScreenBrowsingRewardProvider';
import { BrowsingRewardStore } from '../missions/useBrowsingRewardStore';
import { injectedComponents } from '../navigation/injectedComponents';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { HomeBrowsingRewardBanner } from './HomeBrowsingRewardBanner';
import { HomeRecommendTab } from './HomeRecommendTab';
import { getTabTopNavigation } from './useTopNavigation';

const backend = testBackend();

test.each([
  ['disabled', false, 'Home_Recommend'],
  ['enabled', true, 'Home_Recommend_browsingMission'],
])('a tap opens a product (browsing reward %s)', async (_label, isRewarded, enteringComponent) => {
  await signInForTest(backend);
  if (isRewarded) BrowsingRewardStore.enable();
  UserStore.setNeedToLoadQuickLinkNotificationInfo(true);
  injectedComponents.HomeSection = () => null;
  const params = { categoryName: 'Home_Recommend' };
  await openScreen({ 추천: HomeRecommendTab, ProductDetailScreen: null }, '추천', params);
  const [first] = await screen.findAllByTestId('product-card');
  expect(Boolean(screen.queryByText('아래 상품을 구경해보세요'))).toBe(isRewarded);
  await act(async () => fireEvent.press(first!));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { enteringComponent, isFrom: 'Home_Home_Recommend' },
  });
  expect(ItemStore.journeyBlock).toBe('homeBrowsing');
  await backend.waitForRequests('/users/quicklink-notification-info');
});

test('shows the reward for browsing while the user scrolls', () => {
  BrowsingRewardStore.enable();
  let scroll = (_event: NativeSyntheticEvent<NativeScrollEvent>) => {};
  render(
    <ScreenBrowsingRewardProvider
      render={({ onScroll }) => {
        scroll = onScroll;
        return <HomeBrowsingRewardBanner renderWrapper={(banner) => banner} />;
      }}
    />,
  );
  screen.getByText('스크롤 해야 시간이 줄어요');
  act(() => scroll({ nativeEvent: {} } as never));
  screen.getByText(/그로비오 물 30g/);
});

test('requests the tabs of the top navigation', async () => {
  await getTabTopNavigation();
  const [request] = await backend.callLocalApi('requests?path=/tab/v1/tabs');
  expect(request.query).toEqual({ tabType: 'TOP_NAVIGATION' });
});
