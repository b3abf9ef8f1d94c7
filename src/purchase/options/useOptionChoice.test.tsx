/*
 * Tests the option section together with the real `OrderStore`. `show` puts a cart item with
 * options and prices into the store, `Page` renders the section for the first item, and the tests
 * press options and read the result back from the store. The store is shared by the tests, so each
 * one sets its own cart item before it opens a screen.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { openScreen } from '../../navigation/screensInTest';
import type { OptionsInfo, Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { ProductDetailOptionSelectSection } from './ProductDetailOptionSelectSection';
import { ProductDetailOptions } from './ProductDetailOptions';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  // Returns the record it is given, so plain objects can be passed as `productRef`.
  useFragment: (_document: unknown, record: unknown) => record,
}));

/**
 * The order of the keys becomes the order of the options. The names must not look like whole
 * numbers, because JavaScript puts such keys first.
 */
const toOptionsInfo = (prices: Record<string, number>): OptionsInfo => ({
  optionNames: ['구성'],
  totalOptions: [Object.keys(prices).map((name) => ({ _id: `id-${name}`, name }))],
  optionPrices: Object.entries(prices).map(
    ([name, teamPurchasePrice]) =>
      ({ _id: `id-${name}`, teamPurchasePrice, stockNumber: 9, sold_out: false }) as never,
  ),
});

/** `cheapest` is the default option. */
const show = (cheapest: string, prices: Record<string, number>, more?: object) => {
  const itemInfo = {
    itemId: 'pot',
    query: `id-${cheapest}`,
    optionsInfo: toOptionsInfo(prices),
    ...more,
  };
  // Replaces the whole list with a new item that has no selection, much like a fresh response
  // would.
  OrderStore.setCurrentUserOrdersList([{ itemInfo } as never]);
};

const Page = observer(function Page() {
  const [cartItem] = OrderStore.currentUserOrdersList;
  // `query` carries the default option id that `show` builds from `cheapest`.
  const { optionsInfo, query } = cartItem!.itemInfo;
  return (
    <ProductDetailOptionSelectSection
      currentOrderItem={cartItem!}
      defaultOptionId={query!}
      optionsInfo={optionsInfo!}
    />
  );
});

test('keeps the selected option when the other options change', async () => {
  const getSelectedId = () => OrderStore.currentUserOrdersList[0]?.selectedOption?._id;
  show('하나', { 하나: 1000, 둘: 1900, 셋: 2800, 넷: 3700 });
  await openScreen({ Home: Page });
  expect(getSelectedId()).toBe('id-하나');
  await fireEvent.press(screen.getByText('셋'));
  expect(getSelectedId()).toBe('id-셋');

  // Without 둘, the option 셋 moves from index 2 to index 1. A kept index would now point to 넷.
  await act(async () => show('하나', { 하나: 1000, 셋: 2800, 넷: 3700 }));
  expect(getSelectedId()).toBe('id-셋');
  // The default changes to 넷 here, but a choice made by the user has to win over it.
  await act(async () => show('넷', { 넷: 900, 하나: 1000, 셋: 2700 }));
  expect(getSelectedId()).toBe('id-셋');
  // When the user returns from another page, the cart item is new and has no selection.
  const [{ itemInfo }] = OrderStore.currentUserOrdersList as [Order];
  await act(async () => OrderStore.setCurrentUserOrdersList([{ itemInfo: { ...itemInfo } }]));
  expect(getSelectedId()).toBe('id-셋');
  // One response doesn't contain the selected option.
  await act(async () => show('넷', { 넷: 900, 하나: 1000 }));
  // The selection becomes empty and doesn't fall back to the default 넷.
  expect(OrderStore.currentUserOrdersList[0]).toMatchObject({ optionIndices: {} });
  expect(getSelectedId()).toBeUndefined();
  // The choice has to outlive the response that lacked it: 셋 is selected again as soon as it
  // returns.
  await act(async () => show('넷', { 넷: 900, 하나: 1000, 셋: 2700 }));
  expect(getSelectedId()).toBe('id-셋');
});

test.each([
  ['is marked as sold out', { sold_out: true }],
  ['is out of stock', { stockNumber: 0 }],
])(
  "an option that %s is shown as sold out, and can't be selected",
  async (_label, variantFields) => {
    show('하나', { 하나: 1000, 둘: 1900 });
    const [cartItem] = OrderStore.currentUserOrdersList;
    // The last price entry belongs to 둘. It is changed before the screen opens, so the first
    // render already shows it as sold out.
    const soldOut = cartItem!.itemInfo.optionsInfo!.optionPrices!.at(-1)!;
    Object.assign(soldOut, variantFields);
    await openScreen({ Home: Page });
    await fireEvent.press(screen.getByText('둘'));
    expect(OrderStore.currentUserOrdersList[0]?.selectedOption?._id).toBe('id-하나');
    screen.getByText('1,900원 · 품절');
  },
);

// The second entry point leaves out the first option, so one label remains instead of two.
test.each([
  ['Grovio_Harvest', '그로비오 수확 기념 특별 세일!', ['기본', '🌟이벤트🌟']],
  ['Grovio_lastHarvestPurchase', '그로비오 왕창 수확 특별 세일!', ['🌟이벤트🌟']],
])(
  'a harvest product opened from %s has its own banner and option labels',
  async (enteringComponent, banner, labels) => {
    const harvest = { enteringComponent, characteristicItem: { isGrovioItem: true } };
    show('하나', { 하나: 0, 둘: 1900 }, harvest);
    await openScreen({ Home: Page });
    screen.getByText(banner);
    expect(screen.getAllByText(/^(기본|🌟이벤트🌟)$/).map(({ props }) => props.children)).toEqual(
      labels,
    );
  },
);

test('shows the first five options, or all options if the selected option comes later', async () => {
  const prices = Object.fromEntries(
    ['가', '나', '다', '라', '마', '바', '사'].map((name) => [name, 900]),
  );
  // Counts texts of a single syllable, which leaves out the group title 구성 and the button for more
  // options.
  const countOptions = () => screen.getAllByText(/^[가-사]$/).length;
  show('가', prices);
  await openScreen({ Home: Page });
  expect(countOptions()).toBe(5);
  await fireEvent.press(screen.getByText('옵션 더보기 (2개)'));
  expect(countOptions()).toBe(7);
  // Expanding is local state, so the section must unmount before it can start collapsed again.
  screen.unmount();
  // 바 is at index 5, just past the five visible options, so the list opens in full without a
  // press.
  show('바', prices);
  await openScreen({ Home: Page });
  expect(countOptions()).toBe(7);
});

test('limits the quantity to the stock of the selected option', async () => {
  show('하나', { 하나: 1000, 둘: 1900 });
  const { itemInfo } = OrderStore.currentUserOrdersList[0]!;
  Object.assign(itemInfo.optionsInfo!.optionPrices!.at(-1)!, { stockNumber: 3 });
  // Starts with 5 pieces of 하나, which has 9 in stock: 5 × 1000 = 5000. Choosing 둘 with a stock of
  // 3 has to lower the quantity to 3.
  OrderStore.setCurrentUserOrdersList([{ itemInfo, quantity: 5, isTeamDeal: true } as never]);
  await openScreen({ Home: Page });
  const cartItem = () => OrderStore.currentUserOrdersList[0];
  expect(cartItem()).toMatchObject({ quantity: 5, totalPrice: 5000 });
  await fireEvent.press(screen.getByText('둘'));
  await waitFor(() => expect(cartItem()).toMatchObject({ quantity: 3 }));
});

test.each([
  ['the cheapest option', {}, 'id-하나'],
  ['the option from the route params', { selectedOptionIds: 'id-둘' }, 'id-둘'],
])('a product opens with %s', async (_label, params, id) => {
  show('하나', { 하나: 1000, 둘: 1900 });
  // Until this is set, `ProductDetailOptions` gets no cart item and renders nothing.
  OrderStore.setIsOptionSelectSectionReady(true);
  // The cheaper variant comes second, so taking the first variant instead of comparing prices
  // would fail the test.
  const variants = [
    { _id: 'id-둘', teamPurchasePrice: 1900 },
    { _id: 'id-하나', teamPurchasePrice: 1000 },
  ];
  // The id has to equal the `itemId` that `show` sets, or the section isn't rendered.
  const productRef = { _id: 'pot', variantGroups: { originalVariantGroup: { variants } } };
  const sectionProps = { params, productRef } as never as Parameters<
    typeof ProductDetailOptions
  >[0];
  await openScreen({ Home: () => <ProductDetailOptions {...sectionProps} /> });
  expect(OrderStore.currentUserOrdersList[0]?.selectedOption?._id).toBe(id);
});

test("a size that doesn't exist in the selected color can't be selected", async () => {
  const toOptions = (...names: string[]) => names.map((name) => ({ _id: name, name }));
  // The price list has an entry for `블랙_S` but none for `블랙_M`, so one price is shown and M has no
  // variant behind it.
  const optionsInfo = {
    optionNames: ['색상', '사이즈'],
    totalOptions: [toOptions('블랙'), toOptions('S', 'M')],
    optionPrices: [[{ _id: '블랙_S', teamPurchasePrice: 1000, stockNumber: 9, sold_out: false }]],
  };
  const itemInfo = { itemId: 'coat', query: '블랙_S', optionsInfo };
  OrderStore.setCurrentUserOrdersList([{ itemInfo } as never]);
  await openScreen({ Home: Page });
  expect(screen.getAllByText('1,000원')).toHaveLength(1);
  await fireEvent.press(screen.getByText('M'));
  // Pressing M leaves the selection at S, index 0 of the second group.
  expect(OrderStore.currentUserOrdersList[0]?.optionIndices).toEqual({ 0: 0, 1: 0 });
});
