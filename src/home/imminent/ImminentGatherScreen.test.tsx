import { act, render, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { connectRequests } from '../../stores/connectRequests';
import { UserStore } from '../../stores/UserStore';
import { ImminentGatherScreen } from './ImminentGatherScreen';
import { ReviewGatherScreen } from './ReviewGatherScreen';

let mockList = { entries: [] as object[], isLoading: true, loadMore: async () => {} };
jest.mock('../../catalog/ImpressionTrackedItemList', () => ({
  ImpressionTrackedItemList: (props: typeof mockList) => {
    mockList = props;
    return null;
  },
}));

const backend = testBackend();
beforeAll(connectRequests);

test('a feed that was read to its end goes on after the reviews have begun it anew', async () => {
  render(<ImminentGatherScreen isTab />);
  const loadMore = () => act(() => mockList.loadMore());
  await waitFor(() => expect(mockList.isLoading).toBe(false));
  const page = mockList.entries.length;
  expect(page).toBeGreaterThan(0);
  await loadMore();
  expect(mockList.entries).toHaveLength(2 * page);

  const path = '/users/feeds/general-teampurchase';
  await backend.local('rules', { path, body: { status: 200, data: [] }, times: 1 });
  await loadMore();
  await loadMore();
  expect(mockList.entries).toHaveLength(2 * page);

  await act(() => UserStore.loadUserGeneralTotalFeeds());
  expect(mockList.entries).toHaveLength(page);
  await loadMore();
  expect(mockList.entries).toHaveLength(2 * page);
});

test('good reviews are looked for beyond a page without any', async () => {
  const path = '/users/feeds/general-review';
  const review = { _id: 'poor', type: 'review', ratingScore: 1, itemInfo: { _id: 'product' } };
  await backend.local('rules', { path, body: { status: 200, data: [review] }, times: 1 });
  render(<ReviewGatherScreen />);
  await waitFor(() => expect(mockList.isLoading).toBe(false));
  expect(mockList.entries.length).toBeGreaterThan(0);
});
