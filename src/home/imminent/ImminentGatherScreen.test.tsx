import { StackActions } from '@react-navigation/native';
import { act, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { setUpRequestSession } from '../../stores/setUpRequestSession';
import { UserStore } from '../../stores/UserStore';
import type { PagedList } from '../../ui/lists/PagedList';
import { ImminentComponent } from './ImminentComponent';
import { ImminentGatherScreen } from './ImminentGatherScreen';
import { ReviewGatherScreen } from './ReviewGatherScreen';

let mockList: PagedList<object>;
let mockPull: () => Promise<void>;
let mockIsTurning: boolean;
jest.mock('../../catalog/ImpressionTrackedItemList', () => ({
  ImpressionTrackedItemList: ({
    list,
    onRefresh,
    refreshing,
  }: {
    list: typeof mockList;
    onRefresh: typeof mockPull;
    refreshing: boolean;
  }) => {
    mockList = list;
    mockPull = onRefresh;
    mockIsTurning = refreshing;
    return null;
  },
}));

const backend = testBackend();
beforeAll(setUpRequestSession);
afterEach(() => jest.restoreAllMocks());

const createdAt = '2026-12-25T00:00:00Z';
const feed = { itemInfo: { _id: 'product' }, createdAt };

test('loads further pages after a reload', async () => {
  await openScreen({ Tab: () => <ImminentGatherScreen isTab /> });
  const loadMore = () => act(async () => mockList.loadMore());
  await waitFor(() => expect(mockList.state).toBe('more'));
  const page = mockList.items!.length;
  expect(page).toBeGreaterThan(0);
  await loadMore();
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));

  const path = '/users/feeds/general-teampurchase';
  await backend.callLocalApi('rules', { path, body: { status: 200, data: [] }, times: 1 });
  await loadMore();
  await loadMore();
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));

  await act(() => UserStore.loadUserGeneralTotalFeeds());
  await waitFor(() => expect(mockList.items).toHaveLength(page));
  await loadMore();
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));
});

/** Mocks the feed. Each letter of `ids` is the id of a team. */
function serveTeams(ids: string) {
  let teams = [...ids];
  const request = global.fetch;
  jest.spyOn(global, 'fetch').mockImplementation((address, options) => {
    const url = new URL(String(address));
    if (!url.pathname.endsWith('/users/feeds/general-teampurchase'))
      return request(address, options);
    const start = Number([...url.searchParams.values()][0]);
    const data = teams
      .slice(start, start + 2)
      .map((_id) => ({ _id, type: 'Teampurchase', membersInfo: [], itemInfo: {}, createdAt }));
    return Promise.resolve(Response.json({ status: 200, data }));
  });
  return (ids: string) => {
    teams = [...ids];
  };
}
const ids = () => mockList.items!.map((team) => (team as { _id: string })._id).join('');
const openOtherScreen = () =>
  act(async () => navigationRef.dispatch(StackActions.push('ProductDetailScreen')));
const goBack = () => act(async () => navigationRef.goBack());

test('when the user returns, removes a team that has filled up meanwhile', async () => {
  const setTeams = serveTeams('abcdef');
  await openScreen({ Tab: () => <ImminentGatherScreen isTab />, ProductDetailScreen: null });
  await waitFor(() => expect(mockList.state).toBe('more'));
  await act(async () => mockList.loadMore());
  await waitFor(() => expect(ids()).toBe('abcd'));
  await openOtherScreen();
  setTeams('bcdef');
  await goBack();
  await waitFor(() => expect(ids()).toMatch(/^bcd/));
});

test('after new teams have appeared at the top, the list still reaches the last team', async () => {
  const setTeams = serveTeams('abcd');
  await openScreen({ Tab: () => <ImminentGatherScreen isTab />, ProductDetailScreen: null });
  const readOn = async () => {
    while (mockList.state !== 'end') {
      await act(async () => mockList.loadMore());
      await waitFor(() => expect(mockList.state).not.toBe('loading'));
    }
  };
  await waitFor(() => expect(mockList.state).toBe('more'));
  await readOn();
  expect(ids()).toBe('abcd');

  await openOtherScreen();
  setTeams('xyabcd');
  await goBack();
  await waitFor(() => expect(ids()).toMatch(/^x/));
  await readOn();
  expect(ids()).toBe('xyabcd');
});

test('loads the next page of reviews if a page contains no positive one', async () => {
  const path = '/users/feeds/general-review';
  const review = { ...feed, _id: 'poor', type: 'review', ratingScore: 3 };
  await backend.callLocalApi('rules', { path, body: { status: 200, data: [review] }, times: 1 });
  await openScreen({ Tab: () => <ReviewGatherScreen isTab /> });
  await waitFor(() => expect(mockList.items?.length).toBeGreaterThan(0));
  expect(mockList.items).not.toContainEqual(review);
});

test('a newly opened review screen starts with the newest reviews', async () => {
  const path = '/users/feeds/general-review';
  for (const _id of ['first', 'newest']) {
    const review = { ...feed, _id, type: 'review', ratingScore: 5 };
    await backend.clearRules();
    await backend.callLocalApi('rules', { path, body: { status: 200, data: [review] } });
    await openScreen({ Tab: () => <ReviewGatherScreen isTab /> });
    await waitFor(() => expect(ids()).toBe(_id));
    screen.unmount();
  }
});

test("uses the server's clock to decide which teams have expired, and removes them", async () => {
  const now = Date.now() - 10 * 3_600_000;
  await backend.simulate('clock', { now: new Date(now).toISOString() });
  const team = (_id: string, hoursAgo: number) => ({
    _id,
    type: 'Teampurchase',
    itemInfo: { _id: 'product' },
    membersInfo: [{ userId: 'friend' }],
    teamDealThreshold: 2,
    createdAt: new Date(now - hoursAgo * 3_600_000).toISOString(),
  });
  const teams = [team('new', 23), team('over', 25)];
  UserStore.setGeneralTotalFeedsABtest(teams as never);
  await openScreen({
    Tab: () => teams.map((item) => <ImminentComponent isFrom="" item={item} key={item._id} />),
  });
  const getShownIds = () => UserStore.generalTotalFeedsABtest.map(({ _id }) => _id);
  await waitFor(() => expect(getShownIds()).toEqual(['new']));
});

test('pulling shows a spinner until the teams have reloaded', async () => {
  await openScreen({ Tab: () => <ImminentGatherScreen isTab /> });
  await waitFor(() => expect(mockList.state).toBe('more'));
  const page = mockList.items!.length;
  await act(async () => mockList.loadMore());
  await waitFor(() => expect(mockList.items).toHaveLength(2 * page));
  const path = '/users/feeds/general-teampurchase';
  await backend.callLocalApi('rules', { path, hold: true, times: 1 });
  await act(async () => void mockPull());
  expect(mockIsTurning).toBe(true);
  await backend.clearRules();
  await waitFor(() => expect(mockIsTurning).toBe(false));
  const requests = await backend.callLocalApi(`requests?path=${path}`);
  const starts = requests.map(({ query }: { query: object }) => Object.values(query)[0]);
  expect(starts).toEqual(['0', expect.not.stringMatching(/^0$/), '0']);
});
