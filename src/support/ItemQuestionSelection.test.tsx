/*
 * Tests the product picker that precedes the question form, against a test backend and with orders
 * placed directly in the store. The cases cover recovery from failed lists, which unpaid orders
 * are offered and at what price, and the product id handed to the form. The form itself is
 * registered without a component, since only its route matters here.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { OrderStore } from '../stores/OrderStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { won } from '../text/won';
import { ItemQuestionSelection } from './ItemQuestionSelection';

// Hides the errors that Relay and React log when a request fails.
jest.spyOn(console, 'error').mockImplementation(() => {});
const backend = testBackend();

/**
 * Takes 1,000 won off the products of one seller and expires an hour from now, so it stays valid
 * during a test.
 */
const createSellerCoupon = (sellerId: string): UserCoupon => ({
  _id: 'coupon',
  couponInfo: { discountType: 'amount', value: 1000 },
  condition: { type: 'bySeller', sellerId },
  expiresAt: new Date(Date.now() + 3_600_000),
});

test('refetches a failed list when the user returns to it', async () => {
  await signInForTest(backend);
  await openScreen({ ItemQuestionSelection });
  // The same text can appear on the dropdown button and in the sheet. The first match is taken as
  // the button, and the last as the row in the sheet.
  const selectFilter = async (currentFilter: string, nextFilter: string) => {
    fireEvent.press(screen.getAllByText(currentFilter)[0]!);
    await act(async () => fireEvent.press(screen.getAllByText(nextFilter).at(-1)!));
  };
  // Fails a single GraphQL request, so whatever is requested next succeeds.
  const failNext = () =>
    backend.callLocalApi('rules', { path: '/bff/graphql', status: 500, times: 1 });

  await screen.findByText('상품을 찾을 수 없어요.');
  // First case: the list fails while it is shown, and the retry button loads it.
  await failNext();
  await selectFilter('최근 본 상품', '찜한상품');
  fireEvent.press(await screen.findByText('다시 시도'));
  await screen.findByText('상품을 찾을 수 없어요.');

  // Second case: the failed list is left without a retry. Returning to it must send a new request
  // by itself.
  await failNext();
  await selectFilter('찜한상품', '최근 본 상품');
  await screen.findByText('다시 시도');
  await selectFilter('최근 본 상품', '결제 대기중');
  await selectFilter('결제 대기중', '최근 본 상품');
  expect(await screen.findByText('상품을 찾을 수 없어요.')).toBeTruthy();
});

test('lists the products of unpaid orders, except event-only products and products below 100 won', async () => {
  // `more` overrides fields of the order and `itemInfo` those of the product. The id doubles as
  // the title, which lets the expectations below name products directly.
  const unpaid = (itemId: string, more: object = {}, itemInfo: object = {}) => ({
    _id: itemId,
    status: 'pre-pay',
    itemInfo: {
      itemId,
      itemTitle: itemId,
      individualPurchasePrice: 9000,
      teamPurchasePrice: 8000,
      sellerId: `${itemId} 농장`,
      ...itemInfo,
    },
    ...more,
  });
  // Six orders, of which three should remain: `감` has already arrived, `귤` is for events only, and
  // `밤` costs 99 won, just below the limit of 100.
  OrderStore.setLoadedUserOrdersList([
    unpaid('사과'),
    unpaid('배'),
    // Products of an event don't accept the seller's coupon.
    unpaid('자두', {}, { isEventDeal: true, sellerId: '배 농장' }),
    unpaid('감', { status: 'arrived' }),
    unpaid('귤', {}, { characteristicItem: { isEventOnlyItem: true } }),
    unpaid('밤', {}, { teamPurchasePrice: 99 }),
  ] as Order[]);
  UserStore.changeUserInfo({ _id: 'member', needsLogin: false });
  UserStore.setCouponsInfo([createSellerCoupon('배 농장')]);
  await openScreen({ ItemQuestionSelection, AddItemQuestionScreen: null });
  const press = async (text: string, index = 0) => {
    const buttons = await screen.findAllByText(text);
    await act(async () => fireEvent.press(buttons.at(index)!));
  };
  // Waits until the title of the sheet is gone, so that the next press can't hit a row of the
  // closing sheet.
  const selectFilter = async (currentFilter: string, nextFilter: string) => {
    await press(currentFilter);
    await press(nextFilter, -1);
    await waitFor(() => expect(Boolean(screen.queryByText('상태'))).toBe(false));
  };
  await selectFilter('최근 본 상품', '결제 대기중');
  const textsOf = (each: ReturnType<typeof screen.getByRole>) =>
    within(each)
      .getAllByText(/./)
      .map(({ props }) => props.children);
  // The coupon belongs to the seller of `배`, so its price falls from 8,000 to 7,000 won. `자두` has
  // the same seller but stays at 8,000 won, because it is an event deal.
  await waitFor(() =>
    expect(screen.getAllByRole('radio').map(textsOf)).toEqual([
      ['사과', '9,000원', expect.anything(), '8,000원'],
      ['배', '9,000원', '쿠폰가', '7,000원'],
      ['자두', '9,000원', expect.anything(), '8,000원'],
    ]),
  );
  await press('배');
  // A new filter deselects the product.
  await selectFilter('결제 대기중', '찜한상품');
  await screen.findByRole('button', { name: '확인', disabled: true });
  // The product is pressed again after the return, because the earlier selection must not come
  // back.
  await selectFilter('찜한상품', '결제 대기중');
  await press('배');
  await press('확인');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'AddItemQuestionScreen',
    params: { productId: '배' },
  });
});

test('opens the question form for the selected product', async () => {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  await openScreen({ ItemQuestionSelection, AddItemQuestionScreen: null });
  // Picks the second option, so that a form which always received the first product would fail the
  // test.
  const [, secondOption] = await screen.findAllByRole('radio');
  await act(async () => fireEvent.press(secondOption!));
  const selectedProduct = products.find(({ title }) => within(secondOption!).queryByText(title))!;
  // The coupon is made only after the product is known, because it must match that product's
  // seller. Loading it now also shows that a card already on the screen updates its price.
  const body = { status: 200, data: [createSellerCoupon(selectedProduct.sellerId!)] };
  await backend.callLocalApi('rules', { method: 'GET', path: '/users/coupons', body });
  await act(() => UserStore.loadUserCoupons());
  // The card shows the lowest team price among the variants, less the coupon: variants at 9,000
  // and 8,000 won would give 7,000.
  const prices = selectedProduct.variants.map(({ teamPurchasePrice }) => teamPurchasePrice);
  within(secondOption!).getByText(won(Math.min(...prices) - 1000));
  await act(async () => fireEvent.press(screen.getByText('확인')));
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ productId: selectedProduct._id });
});
