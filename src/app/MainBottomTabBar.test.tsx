/*
 * Tests the tab bar alone, with a fixed navigation state in which the categories tab is open. The
 * local test backend supplies the event data, and `Page` builds the props that the tab navigator
 * would otherwise pass.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { fireEvent, screen } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { tabScrollRefs } from '../navigation/tabScrollRefs';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { press } from '../platform/pressInTest';
import { MainBottomTabBar } from './MainBottomTabBar';
import { tabButtons } from './tabButtons';

const backend = testBackend();

const routes = tabButtons.map(({ route }) => ({ key: route, name: route }));
const Page = () => {
  // Inherits everything from the real navigation object and adds an `emit` that does nothing,
  // because the bar calls it on every tab press.
  const navigation = Object.assign(Object.create(useAppNavigation()), { emit: () => {} });
  const index = routes.findIndex(({ name }) => name === 'CategoryGatheredScreen');
  const props = { state: { routes, index }, navigation } as unknown as BottomTabBarProps;
  return <MainBottomTabBar {...props} />;
};
const open = async (data: object[]) => {
  // The rule must exist before the screen opens, since the bar requests the events as it renders.
  await backend.callLocalApi('rules', { path: '/tab/v1/tabs', body: { data } });
  await openScreen({ MainBottomTabNavigator: null, Page, WebviewScreen: null }, 'Page');
};
/**
 * A day has 86,400,000 ms. Negative numbers give past dates.
 */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
const event = (name: string, from: number, to: number) => ({
  tabDisplayDateTime: { startDateTime: inDays(from), endDateTime: inDays(to) },
  imageUrl: `https://pictures.example/${name}`,
  destinationUrl: `/deals/${name}`,
});

test('the button of a current event replaces the categories tab and opens the event', async () => {
  // Only the last event spans the present, from one day ago to one day ahead.
  await open([event('over', -2, -1), event('to-come', 1, 2), event('now', -1, 1)]);
  await press('이벤트');
  await waitForScreen('WebviewScreen', { url: '/deals/now' });
  expect(screen.queryByLabelText('카테고리')).toBeNull();
});

test('scrolls a tab to the top only if the tab was already open', async () => {
  const scrolled: string[] = [];
  for (const name of ['contents', 'category', 'my'] as const)
    tabScrollRefs[name] = { scrollToOffset: () => scrolled.push(name) };
  // Without events the categories button stays in the bar.
  await open([]);
  fireEvent.press(screen.getByLabelText('내 정보'));
  // The fixed state still has the categories tab open after the first press, so this counts as
  // pressing an open tab again.
  fireEvent.press(screen.getByLabelText('카테고리'));
  expect(scrolled).toEqual(['category']);
});
