import { StackActions } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { testBackend } from '../../../backend/startTestBackend';
import type { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/openScreen';
import { connectRequests } from '../../stores/connectRequests';
import { UserStore } from '../../stores/UserStore';
import { ImminentGatherScreen } from './ImminentGatherScreen';
import { ReviewGatherScreen } from './ReviewGatherScreen';

type Props = ComponentProps<typeof ImpressionTrackedItemList>;
let mockProps: Props;
let mockList: Props['list'];
jest.mock('../../catalog/ImpressionTrackedItemList', () => ({
  ImpressionTrackedItemList: (props: Props) => {
    mockProps = props;
    mockList = props.list;
    return null;
  },
}));

const backend = testBackend();
beforeAll(connectRequests);
afterEach(() => jest.restoreAllMocks());

test('a feed that was read to its end goes on after the reviews have begun it anew', async () => {
  await openScreen({ Tab: () => <ImminentGatherScreen isTab /> });
  const loadMore = () => act(async () => mockList.loadMore());
  await waitFor(() => expect(mockList.state).toBe('more'));
  const page = mockList.items!.length;
  expect(page).toBeGreaterThan(0);
  await loadMore();
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));

  const path = '/users/feeds/general-teampurchase';
  await backend.local('rules', { path, body: { status: 200, data: [] }, times: 1 });
  await loadMore();
  await loadMore();
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));

  await act(() => UserStore.loadUserGeneralTotalFeeds());
  await waitFor(() => expect(mockList.items).toHaveLength(page));
  await loadMore();
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));
});

test('a pull begins the feed anew, and turns until that is there', async () => {
  await openScreen({ Tab: () => <ImminentGatherScreen isTab /> });
  await waitFor(() => expect(mockList.state).toBe('more'));
  const page = mockList.items!.length;
  await act(async () => mockList.loadMore());
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));
  const path = '/users/feeds/general-teampurchase';
  await backend.local('rules', { path, delayMs: 300, times: 1 });
  await act(async () => void mockProps.onRefresh!());
  expect(mockProps.refreshing).toBe(true);
  await waitFor(() => expect(mockProps.refreshing).toBe(false));
  expect(mockList.items).toHaveLength(page);
});

test('a team that has filled up is gone when the buyer comes back, and the others are all there', async () => {
  await openScreen({ Tab: () => <ImminentGatherScreen isTab />, ProductDetailScreen: null });
  await waitFor(() => expect(mockList.state).toBe('more'));
  await act(async () => mockList.loadMore());
  const ids = () => mockList.items!.map((team) => (team as { _id: string })._id);
  await waitFor(() => expect(ids()).toHaveLength(16));
  const [full, ...others] = ids();
  await act(async () => navigationRef.dispatch(StackActions.push('ProductDetailScreen')));
  await backend.local('act', { do: 'join-team', teamDealId: full });
  await act(async () => navigationRef.goBack());
  await waitFor(() => expect(ids()).not.toContain(full));
  expect(ids().slice(0, others.length)).toEqual(others);
});

test('a feed that was read to its end shows what new teams have pushed on', async () => {
  const path = '/users/feeds/general-teampurchase';
  const team = (_id: string) => ({ _id, type: 'Teampurchase', membersInfo: [], itemInfo: {} });
  let teams = ['a', 'b', 'c', 'd'].map(team);
  const request = global.fetch;
  jest.spyOn(global, 'fetch').mockImplementation((address, options) => {
    const url = new URL(String(address));
    if (!url.pathname.endsWith(path)) return request(address, options);
    const start = Number([...url.searchParams.values()][0]);
    const data = teams.slice(start, start + 2);
    return Promise.resolve(Response.json({ status: 200, data }));
  });
  await openScreen({ Tab: () => <ImminentGatherScreen isTab />, ProductDetailScreen: null });
  const readOn = async () => {
    while (mockList.state !== 'end') {
      await act(async () => mockList.loadMore());
      await waitFor(() => expect(mockList.state).not.toBe('loading'));
    }
  };
  await waitFor(() => expect(mockList.state).toBe('more'));
  await readOn();
  expect(mockList.items).toHaveLength(4);

  teams = [...['x', 'y'].map(team), ...teams];
  await act(async () => navigationRef.dispatch(StackActions.push('ProductDetailScreen')));
  await act(async () => navigationRef.goBack());
  await waitFor(() => expect(mockList.items![0]).toMatchObject({ _id: 'x' }));
  await readOn();
  expect(mockList.items).toHaveLength(6);
});

test('good reviews are looked for beyond a page without any', async () => {
  const path = '/users/feeds/general-review';
  const review = { _id: 'poor', type: 'review', ratingScore: 1, itemInfo: { _id: 'product' } };
  await backend.local('rules', { path, body: { status: 200, data: [review] }, times: 1 });
  await openScreen({ Tab: () => <ReviewGatherScreen isTab /> });
  const goodReview = expect.objectContaining({ type: 'review' });
  await waitFor(() => expect(mockList.items).toContainEqual(goodReview));
});
