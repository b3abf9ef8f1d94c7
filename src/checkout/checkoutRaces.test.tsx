import { waitFor } from '@testing-library/react-native';
import { dealOf } from '../../backend/deals/deals';
import { plainProducts } from '../../backend/deals/plainProducts';
import { mockDate } from '../../backend/mockDate';
import { friendTeamInTest } from '../../backend/orders/friendTeamInTest';
import type { Product } from '../../backend/seeds/Product';
import { testBackend } from '../../backend/startTestBackend';
import {
  buyAlone,
  expectAmount,
  goToCheckout,
  linkToProduct,
  ordersOf,
  type Phone,
  paidOrdersOf,
  pressToPay,
  titlesOn,
} from '../app/buyInTest';
import { linkTo } from '../app/linkTo';
import { createPhone, skipOutcomeUnknown, textOf } from '../app/phoneInTest';

const backend = testBackend();

// One buyer lives in Seoul and pays by a NicePay card, the other on an island and by a Toss card.
const inSeoul = { phoneNumber: '01011112222' };
const onIsland = { phoneNumber: '01033334444' };

const [product, other] = plainProducts as [Product, Product];
const { individualPurchasePrice } = product.variants[0]!;

const checkouts = (phone: Phone) => phone.view().queryAllByTestId('checkout');
const isClosed = (phone: Phone) => waitFor(() => expect(checkouts(phone).length).toBe(0));
const joining = /님의 팀에 참여하기$/;
const ended = '구매 완료';

interface Entry {
  teamDealId: string;
  selectedOption: { teamPurchasePrice: number };
}
const registeredEntry = async () => {
  const [registered] = await backend.heard('/orders/multiple');
  return (registered!.body as { newOrdersList: [Entry] }).newOrdersList[0];
};

test('whoever joins a team gets the option chosen, and finds it again on the page', async () => {
  const coloured = plainProducts.find(({ variants }) => variants.length > 1)!;
  const phone = await createPhone(backend, inSeoul);
  phone.open(linkToProduct(coloured));
  await phone.find(joining);
  const option = () => phone.view().getAllByRole('radio')[1]!;
  await phone.tap(option());
  await phone.press(joining);
  expect(await registeredEntry()).toMatchObject({
    selectedOption: { _id: coloured.variants[1]!._id },
  });
  await waitFor(() => expect(checkouts(phone).length).toBe(1));
  phone.back();
  await isClosed(phone);
  expect(option()).toBeChecked();
});

const confirmations = '/orders/pre-payed-orders/confirmations/new';
const hitches: Record<
  string,
  {
    before: (phone: Phone) => Promise<unknown>;
    after: (phone: Phone) => Promise<unknown>;
    /** The buyer pays in the end. */
    isPaid: boolean;
  }
> = {
  'the card is refused': {
    before: () =>
      backend.local('rules', {
        path: '/orders/nicepay-requests',
        body: { status: 400, data: { data: { ResultCode: '1186' } } },
        times: 1,
      }),
    after: (phone) => phone.answer('해당 카드사 시스템 점검시간입니다.'),
    isPaid: true,
  },
  'nobody can be reached': {
    before: () => backend.local('rules', { path: confirmations, drop: true }),
    after: async (phone) => {
      await phone.answer('아직 결제되지 않았어요. 인터넷 연결을 확인');
      expect(await backend.requests('/orders/nicepay-requests')).toEqual([]);
      await backend.clearRules();
    },
    isPaid: true,
  },
  'nobody answers any more': {
    before: async () => {
      const body = { status: 200, data: false };
      await backend.local('rules', { path: confirmations, body, times: 1 });
      for (const path of ['/orders/nicepay-requests', confirmations])
        await backend.local('rules', { path, drop: true });
    },
    after: async (phone) => {
      const unknown = '결제 결과를 확인하지 못했어요';
      await phone.answer(unknown, '닫기');
      await pressToPay(phone);
      await phone.answer(unknown, '결제 결과 확인');
      await phone.sees(unknown);
      await backend.clearRules();
      await phone.answer(unknown, '결제 결과 확인');
      await phone.sees(unknown);
      // By now no bank can be at work on it any more.
      skipOutcomeUnknown();
      await phone.answer(unknown, '결제 결과 확인');
      await phone.answer('결제되지 않은 주문이에요.');
    },
    isPaid: true,
  },
  'it has been paid already': {
    before: () =>
      backend.local('rules', { path: confirmations, body: { status: 200, data: true } }),
    after: async (phone) => {
      await phone.answer('이미 해당 주문은 결제가 완료되었습니다.');
      await isClosed(phone);
    },
    isPaid: false,
  },
  'the card was deleted on another phone': {
    before: async () => {
      const { user } = await backend.act('user', inSeoul);
      const ids = { paymentMethodId: 'new', bid: 'new', cardLastNumbers: '7777' };
      const card = { ...user.representativeCardInfo, ...ids };
      const record = { cardsInfo: [card], representativeCardInfo: card };
      await backend.act('user', { ...inSeoul, ...record });
    },
    after: async (phone) => {
      await phone.answer('기존 카드 정보가 유효하지 않습니다.', '다음에');
      await waitFor(() => expect(phone.all(/7777/, 'radio')[0]).toBeChecked());
    },
    isPaid: true,
  },
  'another phone has given the order up': {
    before: async (phone) => {
      const [order] = await ordersOf(phone);
      const cancelInfo = { canceledAt: new Date() };
      const body = { orderId: order!._id, cancelInfo };
      await backend.call('DELETE', '/backend/orders', body, phone.token());
    },
    after: (phone) => phone.answer('이미 결제되었거나 취소된 주문이에요.'),
    isPaid: true,
  },
  'the last piece has just gone': {
    before: () => backend.act('stock', { itemId: product._id, left: 0 }),
    after: async (phone) => {
      await phone.answer('해당 상품 주문량이 많아 품절되었습니다.');
      // The page knows it by now, or the buyer would go in circles.
      await waitFor(() =>
        expect(textOf(phone.view().getByTestId('product-page'))).toContain('품절'),
      );
    },
    isPaid: false,
  },
};
test.each(Object.entries(hitches))(
  '%s: the buyer is told, can go on, and pays once at most',
  async (_name, { before, after, isPaid }) => {
    backend.mayRefuse('/orders/nicepay-requests');
    const phone = await createPhone(backend, inSeoul);
    await buyAlone(phone, product);
    await expectAmount(phone, individualPurchasePrice);
    await backend.heard('/orders/multiple');
    await before(phone);
    await pressToPay(phone);
    await after(phone);
    if (isPaid) {
      await pressToPay(phone);
      await phone.sees(ended);
    }
    expect(await paidOrdersOf(phone)).toHaveLength(isPaid ? 1 : 0);
  },
);

test('nobody takes more pieces than are left, also when others have bought some meanwhile', async () => {
  const leave = (left: number) => backend.act('stock', { itemId: product._id, left });
  await leave(3);
  const phone = await createPhone(backend, inSeoul);
  await buyAlone(phone, product);
  await backend.heard('/orders/multiple');
  for (let presses = 0; presses < 3; presses++) await phone.press('수량 늘리기');
  await phone.sees('현재 재고로 주문 가능한 최대 수량입니다.');
  await expectAmount(phone, individualPurchasePrice * 3);
  await leave(2);
  await pressToPay(phone);
  await phone.answer('주문 가능한 최대 수량은 2개예요.');
  await phone.press('수량 줄이기');
  await expectAmount(phone, individualPurchasePrice * 2);
  await pressToPay(phone);
  await phone.sees(ended);
  expect(await paidOrdersOf(phone)).toMatchObject([{ quantity: 2 }]);
});

test('a team that fills up meanwhile gives way to a new one', async () => {
  const phone = await createPhone(backend, onIsland);
  const popular = plainProducts.find((each) => each.reviewCount >= 150 && !dealOf(each))!;
  const cheapest = Math.min(...popular.variants.map((each) => each.teamPurchasePrice));
  phone.open(linkToProduct(popular));
  await phone.find(joining);
  // The first team is the shop's own.
  await phone.tap(phone.all(joining)[1]!);
  await expectAmount(phone, cheapest + 3000);
  const { teamDealId } = await registeredEntry();
  await backend.act('join-team', { teamDealId });
  await pressToPay(phone);
  await phone.answer('해당 팀구매는 마감되었어요.', '새 팀구매 시작');
  await pressToPay(phone);
  await phone.sees(/구매 완료|팀구매 열기 성공!/);
  const [order, ...more] = await paidOrdersOf(phone);
  expect(more).toEqual([]);
  expect(order).toMatchObject({ status: 'team-gathering', totalPrice: cheapest });
  expect(order).not.toMatchObject({ teamDealId });
});

test.each([
  ['', async () => linkToProduct(product)],
  [" by a friend's link", async () => (await friendTeamInTest(backend)).link],
])(
  'who is new%s buys at once, also when another one has just taken the place',
  async (_way, linkOf) => {
    const registeredAt = new Date().toISOString();
    const phone = await createPhone(backend, { ...inSeoul, registeredAt });
    phone.open(await linkOf());
    await phone.sees('팀 없이 즉시 구매 가능');
    await phone.press(/구매하기/);
    const { teamDealId, selectedOption } = await registeredEntry();
    await expectAmount(phone, selectedOption.teamPurchasePrice);
    await backend.act('join-team', { teamDealId });
    await pressToPay(phone);
    await phone.sees('구매 완료!');
    expect(await paidOrdersOf(phone)).toMatchObject([{ status: 'pre-shipping' }]);
  },
);

test('a pending order that arrives late at another checkout is not what the buyer pays for there', async () => {
  const phone = await createPhone(backend, inSeoul);
  await buyAlone(phone, product);
  await backend.heard('/orders/multiple');
  phone.close();
  phone.open(linkTo('PrePayItemsScreen'));
  await phone.find('결제하기');
  const path = '/users/link-received-info';
  const before = (await backend.requests(path)).length;
  await backend.local('rules', { path, hold: true, times: 1 });
  await phone.press('결제하기');
  await waitFor(async () =>
    expect((await backend.requests(path)).some(({ status }) => status === undefined)).toBe(true),
  );

  // At once, it would be taken for the link that has opened the shop.
  mockDate(3000);
  phone.follow(`zumivo://appLink/?shareType=itemShare&zumivoItemId=${other._id}`);
  await goToCheckout(phone);
  await backend.clearRules();
  await backend.heard(path, before + 1);
  await expectAmount(phone, other.variants[0]!.individualPurchasePrice);
  await pressToPay(phone);
  await phone.sees(ended);
  expect(await paidOrdersOf(phone)).toMatchObject([{ itemInfo: { itemId: other._id } }]);
});

test('what a link opens above checkout leaves its cart alone', async () => {
  const phone = await createPhone(backend, inSeoul);
  await buyAlone(phone, product);
  await phone.press('수량 늘리기');
  // At once, a link would be taken for the one before.
  let links = 0;
  const open = (link: string) => {
    mockDate(3000 * ++links);
    phone.follow(`zumivo://appLink/?shareType=${link}`);
  };
  const openOther = async () => {
    open(`itemShare&zumivoItemId=${other._id}`);
    await waitFor(() => expect(titlesOn(phone)).toEqual([other.title]));
  };
  await openOther();
  phone.back();
  await expectAmount(phone, individualPurchasePrice * 2);

  open('TenMinDealScreen');
  await phone.find('10분 핫딜', 'header');
  await phone.press('뒤로 가기');
  await expectAmount(phone, individualPurchasePrice * 2);

  // Bought from there, it is a purchase of its own.
  await openOther();
  await goToCheckout(phone);
  await expectAmount(phone, other.variants[0]!.individualPurchasePrice);
  await pressToPay(phone);
  await phone.sees(ended);
  expect(await paidOrdersOf(phone)).toMatchObject([{ itemInfo: { itemId: other._id } }]);
});
