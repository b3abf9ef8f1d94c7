import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps, PropsWithChildren, ReactElement } from 'react';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import type { LegacyItem } from '../net/records/LegacyItem';
import { ItemStore } from '../stores/ItemStore';
import { queryClient } from '../stores/queryClient';
import { UserStore } from '../stores/UserStore';
import type { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { toPagedList } from '../ui/lists/PagedList';
import { BlackText } from '../ui/text/BlackText';
import type { CatalogProductList } from './CatalogProductList';
import { ImpressionTrackedItemList } from './ImpressionTrackedItemList';
import { BuyerCount } from './legacy/BuyerCount';
import { HorizontalItemList } from './legacy/HorizontalItemList';
import { PagedItemList } from './legacy/PagedItemList';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from './PurchaseRewardIndicateButtonWithScrolltoTop';
import { useGetBrandDealTypeHeader } from './useGetBrandDealTypeHeader';

let mockList: ComponentProps<typeof BaseRecyclingList>;
jest.mock('../ui/lists/BaseRecyclingList', () => ({
  BaseRecyclingList: (props: typeof mockList) => {
    mockList = props;
    return null;
  },
}));
jest.mock('./CatalogProductList', () => ({
  CatalogProductList: ({ headerSections }: ComponentProps<typeof CatalogProductList>) => {
    const { createElement, Fragment } = jest.requireActual('react');
    return headerSections!.map(({ key, render }) =>
      createElement(Fragment, { key }, render({ index: 0, target: 'Cell' })),
    );
  },
}));
jest.mock('../ui/visibility/InView', () => ({
  InView: ({ onIntersect }: { onIntersect?: () => void }) => {
    jest.requireActual('react').useEffect(onIntersect, []);
    return null;
  },
}));

const items: LegacyItem[] = ['사과', '배', '감'].map((itemTitle) => ({
  _id: itemTitle,
  itemTitle,
}));
const loadMore = jest.fn();
const nameOf = ({ itemTitle }: LegacyItem) => <BlackText text={itemTitle} />;

test.each<[string, ReactElement]>([
  [
    'HorizontalItemList',
    <HorizontalItemList
      data={items}
      height={100}
      isFrom="list"
      isViewable
      onEndReached={loadMore}
      renderItem={nameOf}
    />,
  ],
  [
    'PagedItemList',
    <PagedItemList
      isFrom="list"
      mainDataRenderFunction={nameOf}
      pages={{ ...toPagedList(items), state: 'more', loadMore }}
    />,
  ],
])('%s loads the next page at its end', async (_label, list) => {
  await openScreen({ Page: () => list });
  expect(loadMore).not.toHaveBeenCalled();
  mockList.onEndReached!();
  expect(loadMore).toHaveBeenCalledTimes(1);
});

test('in a two-column list, the render function gets the index of each product', async () => {
  const renderItem = jest.fn();
  const pages = toPagedList(items);
  await openScreen({
    Page: () => (
      <PagedItemList
        isFrom="list"
        mainDataRenderFunction={renderItem}
        numColumns={2}
        pages={pages}
      />
    ),
  });
  for (const item of mockList.data!) mockList.renderItem!({ item } as never);
  expect(renderItem.mock.calls.map(([{ itemTitle }, , index]) => [itemTitle, index])).toEqual([
    ['사과', 0],
    ['배', 1],
    ['감', 2],
  ]);
});

test('if the user has only two orders, the list also shows recommendations under a heading', async () => {
  const orders = ['사과', '배'].map((itemTitle) => ({ _id: itemTitle, itemInfo: { itemTitle } }));
  await openScreen({
    Page: () => (
      <ImpressionTrackedItemList
        isFrom="MyOrder_all"
        list={toPagedList(orders)}
        renderEntry={({ itemInfo }) => nameOf(itemInfo as LegacyItem)}
      />
    ),
  });
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  expect(texts).toEqual(['사과', '배', '주미보 추천 상품']);
});

test("records an impression under the product's `itemId`", async () => {
  const itemInfo = { _id: 'deal', itemId: 'apple', itemTitle: '사과' };
  const list = toPagedList([{ _id: 'entry', itemInfo }]);
  await openScreen({
    Page: () => <ImpressionTrackedItemList isFrom="feed" list={list} renderEntry={() => null} />,
  });
  const changed = [{ item: list.items![0], index: 0, isViewable: true }] as never;
  mockList.viewabilityConfigCallbackPairs![0]!.onViewableItemsChanged!({
    changed,
    viewableItems: changed,
  });
  expect(ItemStore.impressionItems).toMatchObject([
    { itemId: 'apple', index: 0, itemTitle: '사과', isFrom: 'feed' },
  ]);
});

test.each([
  ['shows a high number of buyers', { totalOrderQuantity: 101, teamPurchasePrice: 5000 }, true],
  ['hides a low number of buyers', { totalOrderQuantity: 100, teamPurchasePrice: 5000 }, false],
  [
    'hides the number of buyers of a cheap product',
    { totalOrderQuantity: 101, teamPurchasePrice: 1000 },
    false,
  ],
])('%s', async (_label, item, isShown) => {
  await openScreen({ Page: () => <BuyerCount item={item} minShownBuyers={100} /> });
  expect(Boolean(screen.queryByText(/명 구매 완료$/))).toBe(isShown);
});

test.each([
  ['shows the scroll-to-top button after scrolling down', 700, '추천', true],
  ['hides the scroll-to-top button near the top', 500, '추천', false],
  ['hides the scroll-to-top button on the tab "이벤트"', 700, '이벤트', false],
])('%s', async (_label, offset, name, isVisible) => {
  UserStore.setCurrentScreenName(name);
  const list = { scrollToOffset: jest.fn(), getAbsoluteLastScrollOffset: () => offset };
  const flatListRef = { current: list };
  const Page = () => (
    <PurchaseRewardIndicateButtonWithScrolltoTop bottom={24} flatListRef={flatListRef} visible />
  );
  await openScreen({ Page });
  const button = screen.queryByLabelText('맨 위로');
  expect(Boolean(button)).toBe(isVisible);
  if (button) fireEvent.press(button);
  const top = [{ offset: 0, animated: true }];
  expect(list.scrollToOffset.mock.calls).toEqual(isVisible ? [top] : []);
});

test('the app sorts the brands itself if the user id is unknown', async () => {
  const brands = Array.from({ length: 30 }, (_, index) => ({
    _id: `${index}`,
    brandName: 'x',
    priorityScreen: [undefined, 'home', 'grovio'][index % 3],
  }));
  jest.spyOn(BackendApis, 'getBrandDealTypeQuery').mockResolvedValue(brands);
  UserStore.changeUserInfo({ _id: 'me' });
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
  const options = { priorityScreen: 'grovio' };
  const { result } = await renderHook(() => useGetBrandDealTypeHeader(options), { wrapper });
  await waitFor(() => expect(result.current.data).toEqual(brands));
  UserStore.changeUserInfo({ _id: '' });
  await act(async () => void result.current.refetch());
  const first = () => result.current.data!.slice(0, 10);
  await waitFor(() =>
    expect(first().every(({ priorityScreen }) => priorityScreen === 'grovio')).toBe(true),
  );
});
