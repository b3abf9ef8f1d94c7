/*
 * Opens the two review screens through the real navigation helper, replaces `BackendApis` methods
 * with spies, and works the screens by visible text. The mocked answers carry a trace of the
 * request in their review texts, so waiting for a text also proves which request produced the
 * list. After that, the tests read the recorded arguments to check offsets, cursors and filters.
 * Mocks have to be in place before `openScreen`, because the screens start loading when they open.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { press } from '../../platform/pressInTest';
import { UserStore } from '../../stores/UserStore';
import { NonRecyclingList } from '../../ui/lists/NonRecyclingList';
import { ReviewScreen } from './ReviewScreen';
import { ReviewScreenV2 } from './ReviewScreenV2';

/** Creates a page of reviews. The first one contains `text`. */
const page = (text: string) =>
  Array.from({ length: 20 }, (_, index) => ({ _id: `${text} ${index}`, text: index ? '' : text }));
/**
 * Calls the list's own `onEndReached`, because the test renderer has no layout and can't scroll.
 * The lookup throws unless exactly one `NonRecyclingList` is mounted. The async `act` lets the
 * state updates of the next page settle.
 */
const scrollToEnd = () =>
  act(async () => screen.UNSAFE_getByType(NonRecyclingList).props.onEndReached?.());

test('requests the second page with the selected sort order or rating', async () => {
  // Builds a mock that answers with a full page. Its first review contains the given text, which
  // identifies the answer on the screen.
  const respondWith = (text: string) => async (): Promise<never> =>
    ({ status: 200, data: page(text) }) as never;
  jest.spyOn(BackendApis, 'getReviewsForItem').mockImplementation(respondWith('추천'));
  const getSortedReviewsForItem = jest.spyOn(BackendApis, 'getSortedReviewsForItem');
  // The sort type becomes the review text. Finding 'SORT_RECENT' therefore shows both that this
  // type was requested and that its answer replaced the earlier list.
  getSortedReviewsForItem.mockImplementation((_id, _start, type) => respondWith(type)());
  const getStarSortedReviewsForItem = jest.spyOn(BackendApis, 'getStarSortedReviewsForItem');
  getStarSortedReviewsForItem.mockImplementation((_id, _start, stars) =>
    respondWith(`별 ${stars}개`)(),
  );
  // This review is in none of the mocked answers, so it can come only from the route params.
  const reviews = [{ _id: 'known', text: '제품 화면에서 본 후기' }];
  await openScreen({ ReviewScreen }, 'ReviewScreen', { itemId: 'apple', reviews });
  screen.getByText('제품 화면에서 본 후기');
  await screen.findByText('추천');
  await press('최신순');
  await screen.findByText('SORT_RECENT');
  await press('사진후기');
  await screen.findByText('SORT_PHOTO');
  // The sort orders exclude each other: choosing the photo order has to clear the recent order
  // chosen before it.
  screen.getByRole('radio', { name: '사진후기', checked: true });
  screen.getByRole('radio', { name: '최신순', checked: false });
  await scrollToEnd();
  // The mocked page has 20 reviews, yet the next one starts at 24. The offset grows by the fixed
  // page size (0 + 24), not by the number of reviews received.
  expect(getSortedReviewsForItem).toHaveBeenLastCalledWith('apple', 24, 'SORT_PHOTO');

  await press('필터');
  await press('4점');
  await screen.findByText('별 4개');
  screen.getByText('4점 리뷰');
  await scrollToEnd();
  // Again 24 and not 48, because another rating is another list and its offset begins at 0 again.
  expect(getStarSortedReviewsForItem).toHaveBeenLastCalledWith('apple', 24, 4);
  // The button's name now includes the chosen rating, so this press also checks that the filter is
  // announced.
  await press('필터, 4점');
  screen.getByRole('radio', { name: '4점', checked: true });
  screen.getByRole('radio', { name: '5점', checked: false });
  screen.getByRole('radio', { name: '3점', checked: false });
  // A reset goes back to the list from `getReviewsForItem`, which is the one that answers with
  // this text.
  await press('초기화');
  await screen.findByText('추천');
});

test('requests reviews with the selected filters and product options', async () => {
  // `value` is the number in the button's label, '사진 후기 (12)'. The request must send this object
  // back unchanged.
  const photo = { type: 'FILTER_PHOTO', kor: '사진 후기', value: 12 };
  const starConfig = { rating: 4.5, totalRatingCount: 1100 };
  // Ids differ from names here, so the assertions below can tell that the request contains the id
  // and not the visible name.
  const options = (optionName: string, ...names: string[]) => ({
    optionName,
    data: names.map((name) => ({ _id: `id of ${name}`, name, starConfig })),
  });
  const fetchReviews = jest.spyOn(BackendApis, 'getItemReviews');
  const rest = {
    summary: {
      numberOfReview: 1234,
      filterTypeArray: [photo],
      reviewDistribution: { 5: 1200, 4: 34 },
    },
    optionFilter: {
      totalOptions: [options('색', '빨강', '초록'), options('크기', '소', '대')],
      selectedOptionIndex: 0,
    },
  };
  // Group 1 is the size group, so the text names the chosen size. Before a size is chosen, it ends
  // in 'undefined', and the wait for '크기 id of 소' can't succeed too early.
  fetchReviews.mockImplementation(
    async (_id, _start, { optionfilter }) =>
      ({ ...rest, status: 200, data: page(`크기 ${optionfilter[1]}`) }) as never,
  );
  const reviews = [{ _id: 'known', text: '제품 화면에서 본 후기' }];
  await openScreen({ ReviewScreenV2 }, 'ReviewScreenV2', { itemId: 'apple', reviews });
  screen.getByText('제품 화면에서 본 후기');
  // Looks up the last call each time it runs, so call it after the action under test. Merging the
  // query with the two other arguments lets one `toEqual` also catch unexpected fields.
  const readLastRequest = () => {
    const [itemId, start, query] = fetchReviews.mock.lastCall!;
    return { itemId, start, ...query };
  };
  await screen.findByText('후기 1,234');
  const bars = screen.getAllByLabelText(/^\d점 \d+건$/);
  // The bars run from the highest rating down, and their labels have no thousands separator,
  // unlike the '1,234' in the title.
  expect(bars.map(({ props }) => props.accessibilityLabel)).toEqual(['5점 1200건', '4점 34건']);

  await press('추천순');
  await press('별점 낮은 순');
  await press('사진 후기 (12)');
  await press('옵션별 필터');
  // Two matches mean that one group is open: it has two options with the same rating count. With
  // both groups open there would be four.
  expect(screen.getAllByText('(1,100)')).toHaveLength(2);
  await press('빨강');
  await press('초록');
  // Options within a group exclude each other, so 초록 replaces 빨강. Choices in different groups add
  // up, as the request below shows.
  screen.getByRole('radio', { name: /초록/, checked: true });
  screen.getByRole('radio', { name: /빨강/, checked: false });
  await press('크기');
  await press('소');
  await screen.findByText('크기 id of 소');
  // The review from the route params may not match the filters, so it has to leave the filtered
  // list.
  expect(screen.queryByText('제품 화면에서 본 후기')).toBeNull();
  await scrollToEnd();
  // The keys of `optionfilter` are the positions of the groups in `totalOptions`: 0 for the colour
  // and 1 for the size.
  expect(readLastRequest()).toEqual({
    itemId: 'apple',
    start: 24,
    sort: ['SORT_LOW_STAR'],
    filter: [photo],
    optionfilter: { 0: 'id of 초록', 1: 'id of 소' },
  });
  // A second tap removes the filter.
  await press('소');
  expect(readLastRequest().optionfilter).toEqual({ 0: 'id of 초록' });
  await press('초기화');
  expect(readLastRequest().optionfilter).toEqual({});
  await press('사진 후기 (12)');
  // The photo filter was chosen earlier, so this tap turns it off. Its place in the list then
  // holds null; the list doesn't become shorter.
  expect(readLastRequest().filter).toEqual([null]);
});

test('loads the next page of catalog reviews with the cursor from the previous page', async () => {
  UserStore.changeUserInfo({ blockedReviewIds: ['blocked'] });
  // The sizes arrive as JSON text here. They have to be parsed before the screen can show '165cm /
  // 52kg / 240mm'.
  const bodySizeInfo = '{"height":165,"weight":52,"footSize":240}';
  const categoryInfo = '{"largeCategoryId":0,"mediumCategoryId":1}';
  const sizes = { bodySizeInfo, categoryInfo };
  // Uses the catalog format: `remark` holds the text, and the options are a list written as text.
  // `toItemReview` cuts two characters from both ends, which turns "['빨강']" into '빨강'.
  const review = (_id: string) => ({
    _id,
    remark: `후기 ${_id}`,
    optionsText: "['빨강']",
    ...sizes,
  });
  const fetchReviews = jest.spyOn(BackendApis, 'getReviewsForSkuCatalog');
  // The first answer names a cursor, so another page can be requested. The second one has none,
  // which ends the list.
  fetchReviews.mockResolvedValueOnce({
    item_reviews: [review('1'), review('blocked')],
    next_cursor: 'further',
  } as never);
  fetchReviews.mockResolvedValueOnce({ item_reviews: [review('2')] } as never);
  const params = { skuCatalogId: 'apples', reviewRate: 4.2, numberOfReview: 1234 };
  await openScreen({ ReviewScreen }, 'ReviewScreen', params);
  screen.getByText('구매후기 1,234건');
  await screen.findByText('후기 1');
  expect(screen.getAllByText('빨강').length).toBeGreaterThan(0);
  expect(screen.getAllByText('165cm / 52kg / 240mm').length).toBeGreaterThan(0);
  screen.getByText('4.2');
  await scrollToEnd();
  await screen.findByText('후기 2');
  // The blocked review was in the first answer. By now both pages are on the screen, so its
  // absence is the work of the block list and not of a pending request.
  expect(screen.queryByText('후기 blocked')).toBeNull();
  expect(fetchReviews.mock.calls.map(([{ nextCursor }]) => nextCursor)).toEqual(['', 'further']);
  expect(fetchReviews.mock.lastCall![0]).toMatchObject({ skuCatalogIds: ['apples'] });
});

test('loads the reviews of a whole product group', async () => {
  const fetchReviews = jest.spyOn(BackendApis, 'getReviewsForSkuCatalogGroup');
  fetchReviews.mockResolvedValue({ item_reviews: [{ _id: '1', remark: '향이 좋아요' }] } as never);
  // With both ids in the params, the group wins: the group endpoint is called, with the id wrapped
  // in a list.
  const params = { skuCatalogId: 'apples', skuCatalogGroupId: 'fruit' };
  await openScreen({ ReviewScreen }, 'ReviewScreen', params);
  await screen.findByText('향이 좋아요');
  expect(fetchReviews.mock.calls[0]![0]).toMatchObject({ skuCatalogGroupIds: ['fruit'] });
});

test("applies the backend's default filter to the reviews", async () => {
  const fetchReviews = jest.spyOn(BackendApis, 'getItemReviews');
  const data = ['빨강', '초록'].map((name) => ({ _id: `id of ${name}`, name }));
  // `selectedOptionConfig` maps a group's position to an option's position. `{ 0: 1 }` is the
  // second option of the first group, 초록, and the request has to translate it into 'id of 초록'.
  const optionFilter = {
    totalOptions: [{ optionName: '색', data }],
    selectedOptionConfig: { 0: 1 },
  };
  const summary = { numberOfReview: 7, reviewDistribution: { 5: 7 } };
  fetchReviews.mockResolvedValue({
    status: 200,
    data: page('달아요'),
    optionFilter,
    summary,
  } as never);
  // The rating comes as text and is shown with one decimal place, rounded up: 4.01 becomes 4.1.
  const params = { itemId: 'apple', reviewRate: '4.01', numberOfReview: 0 };
  await openScreen({ ReviewScreenV2 }, 'ReviewScreenV2', params);
  await screen.findByText('옵션별 필터 (1)');
  screen.getByText('4.1');
  // The default filter is known only after the first answer. The request that uses it follows
  // later, so the assertion has to wait.
  await waitFor(() =>
    expect(fetchReviews.mock.lastCall![2].optionfilter).toEqual({ 0: 'id of 초록' }),
  );
});

test('shows no sort order if there are no reviews', async () => {
  jest.spyOn(BackendApis, 'getItemReviews').mockResolvedValue({
    status: 200,
    data: [],
    summary: { numberOfReview: 0 },
  } as never);
  await openScreen({ ReviewScreenV2 }, 'ReviewScreenV2', { itemId: 'pear', numberOfReview: 0 });
  // Waiting for the empty message first matters: the sort button could also be absent while the
  // list is still loading.
  await screen.findByText('아직 구매후기가 없어요.');
  expect(screen.queryByText('추천순')).toBeNull();
});
