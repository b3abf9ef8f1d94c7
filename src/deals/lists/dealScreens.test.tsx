import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { answerDialog, press } from '../../platform/pressInTest';
import { ItemStore } from '../../stores/ItemStore';
import { queryClient } from '../../stores/queryClient';
import { UserStore } from '../../stores/UserStore';
import { BestDealScreen } from '../best/BestDealScreen';
import { BestDealSeeMoreScreen } from '../best/BestDealSeeMoreScreen';
import { CheaperChoiceInfiniteScreen } from './CheaperChoiceInfiniteScreen';
import { EventBannerList } from './EventBannerList';
import { LivingExpensesDealScreen } from './LivingExpensesDealScreen';
import { ShortsPurchaseScreen } from './ShortsPurchaseScreen';

const hoursFromNow = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
const screens = { Home: null, ProductDetailScreen: null };
const categoryTree = [
  [3, '식품'],
  [8, '가전'],
].map(([_id, kr]) => ({ _id, largeCategoryNames: { kr, en: '' }, mediumCategories: [] }));

test('sorts the living-expenses deals by price', async () => {
  const item = (name: string, minDealTeamPurchasePrice: number, hours: number) => ({
    _id: name,
    itemId: name,
    itemTitle: `${name} 물건`,
    dealItemTitle: `${name} 상품`,
    minDealTeamPurchasePrice,
    displayEndDate: hoursFromNow(hours),
  });
  const data = [
    item('비싼', 9000, 2),
    item('지난', 5000, -1),
    item('방금 끝난', 8000, 0),
    item('싼', 7000, 2),
  ];
  jest.spyOn(BackendApis, 'getDealItemsV3').mockImplementation(async (type) => ({
    status: 200,
    data: type === 'LivingExpensesDeal' ? data : [],
  }));
  await openScreen({ ...screens, LivingExpensesDealScreen }, 'LivingExpensesDealScreen');
  await screen.findByText('싼 상품');
  expect(screen.getAllByText(/상품$/).map(({ props }) => props.children)).toEqual([
    '지난 상품',
    '싼 상품',
    '방금 끝난 상품',
    '비싼 상품',
  ]);
  expect(screen.getAllByText('마감되었어요')).toHaveLength(1);
  await press('지난 상품');
  expect(navigationRef.getCurrentRoute()?.name).toBe('LivingExpensesDealScreen');
  await press('싼 상품');
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ itemId: '싼' });
  expect(ItemStore.journeyBlock).toBe('LivingExpensesDealScreen');
});

test('shows a notice and goes back if the event is over', async () => {
  jest.spyOn(BackendApis, 'getDealItemsV3').mockResolvedValue({ status: 200, data: [] });
  await openScreen({ ...screens, LivingExpensesDealScreen }, 'LivingExpensesDealScreen');
  await screen.findByText('이벤트 매대 종료');
  await press('확인');
  await waitForScreen('Home');
});

test('shows how much more the same products would cost in other shops', async () => {
  const item = (_id: string, characteristicItem: Record<string, unknown>) => ({
    _id,
    teamPurchasePrice: 10_000,
    characteristicItem,
  });
  jest.spyOn(BackendApis, 'getCheaperChoiceItemData').mockResolvedValue({
    status: 200,
    data: [
      item('apple', { portfolioInfo: { naverPrice: 12_000 }, coupangPrice: 50_000 }),
      item('pear', { coupangPrice: 10_500 }),
    ],
  });
  await openScreen({ ...screens, CheaperChoiceInfiniteScreen }, 'CheaperChoiceInfiniteScreen');
  await screen.findByText('2,500원 ');
});

test('opens the target of an event banner', async () => {
  UserStore.setImageRBSheets([
    { _id: '1', title: '소식' },
    { _id: '2', title: '사과', itemId: 'apple' },
    { _id: '3', title: '캠핑', screen: 'CertainItemScreen', screenName: 'camping' },
  ] as never);
  const all = { ...screens, CertainItemScreen: null, EventBannerList };
  await openScreen(all, 'EventBannerList');
  expect(screen.queryByLabelText('소식')).toBeNull();
  await press('캠핑');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'CertainItemScreen',
    params: { screenName: 'camping' },
  });
  await act(async () => navigationRef.goBack());
  await press('사과');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: 'apple', enteringComponent: 'Home_Banner' },
  });
});

test('the video shop closes if its params are missing', async () => {
  jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  await openScreen({ ...screens, ShortsPurchaseScreen }, 'ShortsPurchaseScreen');
  await answerDialog('확인');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Home');
});

test('shows a category only after the category above it has loaded', async () => {
  let respondToFirst = () => {};
  const firstResponse = new Promise<void>((resolve) => {
    respondToFirst = resolve;
  });
  const ranking = jest
    .spyOn(BackendApis, 'getCategoryTopItems')
    .mockImplementation(async ({ largeCategoryId }) => {
      if (largeCategoryId === 3) await firstResponse;
      return { status: 200, data: [1, 2].map((index) => ({ _id: `${largeCategoryId} ${index}` })) };
    });
  await openScreen({ Home: null, BestDealScreen }, 'BestDealScreen', { categoryTree });
  await waitFor(() => expect(ranking).toHaveBeenCalledTimes(2));
  await act(async () => {});
  expect(screen.queryByText('가전 실시간 순위')).toBeNull();
  respondToFirst();
  await screen.findByText('가전 실시간 순위');
  expect(screen.getAllByText('식품 실시간 순위')).not.toHaveLength(0);
});

test('keeps the other categories visible while a failed category is refetched', async () => {
  const ranking = jest
    .spyOn(BackendApis, 'getCategoryTopItems')
    .mockImplementation(async ({ largeCategoryId }) =>
      largeCategoryId === 3
        ? undefined
        : { status: 200, data: [1, 2].map((index) => ({ _id: `${largeCategoryId} ${index}` })) },
    );
  await openScreen({ Home: null, BestDealScreen }, 'BestDealScreen', { categoryTree });
  await screen.findAllByText('가전 실시간 순위');
  ranking.mockReturnValue(new Promise(() => {}));
  queryClient.refetchQueries({ queryKey: ['bestDeal', 3] });
  await screen.findByLabelText('불러오는 중');
  expect(screen.getAllByText('가전 실시간 순위')).not.toHaveLength(0);
});

test('opens the full ranking of a category', async () => {
  const ranking = jest
    .spyOn(BackendApis, 'getCategoryTopItems')
    .mockImplementation(async ({ largeCategoryId }) => ({
      status: 2000,
      data: Array.from({ length: 12 }, (_, index) => ({
        _id: `${largeCategoryId} ${index}`,
        itemTitle: `${largeCategoryId}번 ${index + 1}위`,
      })),
    }));
  UserStore.setToggles([{ bestDealSeeMore: true }]);
  await openScreen({ Home: null, BestDealScreen, BestDealSeeMoreScreen }, 'BestDealScreen', {
    categoryTree,
  });
  screen.getByText('주미보 베스트 상품');
  await screen.findByText('가전 실시간 순위');
  const cards = screen.getAllByTestId('product-card');
  within(cards.find((card) => within(card).queryByText('8번 5위'))!).getByText('5');
  expect(screen.queryByText('8번 10위')).toBeNull();
  const titles = screen.getAllByText(/실시간 순위$/).map(({ props }) => props.children);
  const moreButton = screen.getAllByText('순위 더 보기')[titles.indexOf('가전 실시간 순위')]!;
  await act(async () => fireEvent.press(moreButton));
  screen.getByText('가전 전체 순위');
  await screen.findByText('8번 10위');
  expect(ranking).toHaveBeenLastCalledWith({ largeCategoryId: 8 });
});
