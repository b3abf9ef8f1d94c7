/*
 * Buys products on a simulated phone and checks that the order costs what the screen showed and
 * brings the benefit that was promised. A table of ways into the app is multiplied by the buttons
 * that existing and new members see, and each combination runs the same steps: open, read the
 * price, buy, compare with the stored order. The separate tests after it let an offer end, or
 * restart the app, between promise and payment. One test backend serves them all, and time passes
 * by moving the clock's offset.
 */
import { waitFor } from '@testing-library/react-native';
import { plainProduct } from '../../backend/deals/plainProducts';
import { findFriendTeamInTest } from '../../backend/orders/findFriendTeamInTest';
import { fixtureProducts } from '../../backend/seeds/productList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import {
  continueToCheckout,
  fetchOrders,
  getProductTitles,
  type Phone,
  pressToPay,
} from './buyInTest';
import { containerTextOf, createPhone, textOf } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

const phoneNumber = '01011112222';
const longAgo = '2024-01-01T00:00:00.000Z';

interface Button {
  /** Accessible name of the button, if it differs from the key in `buttons`. */
  name?: RegExp;
  /** Expected fields of the order if the user buys with this button. */
  order: object;
}
/**
 * Opening a team leaves the paid order in this status, whereas joining one gives `complete` at
 * once.
 */
const gathering = { status: 'team-gathering' };
const complete = { status: 'pre-shipping', isTeamDeal: true };
const withoutTeam = { status: 'pre-shipping', isTeamDeal: false };
/**
 * The keys double as the text to look for on the page. `satisfies` checks the rows but keeps the
 * literal keys, so that a misspelt button in `entries` is a type error.
 */
const buttons = {
  '혼자 구매하기': { order: withoutTeam },
  '2인 팀구매 열기': { order: gathering },
  구매하기: { name: /원 ?구매하기/, order: complete },
  '님의 팀구매 참여하기': { order: complete },
  '팀에 참여하기': { order: complete },
  '구매하고 캐시백 받기': { order: withoutTeam },
  '바로 구매': { order: complete },
} satisfies Record<string, Button>;

interface Way {
  /** Opens the product page. Returns the benefits that the app has promised. */
  open: (phone: Phone) => Promise<Record<string, unknown>>;
  /** Buttons that existing members see. */
  existing: (keyof typeof buttons)[];
  /**
   * Buttons for a member whose registration date is the current time.
   */
  new: (keyof typeof buttons)[];
  /**
   * Set if buying alone doesn't bring the benefit. The test then expects its absence after '혼자
   * 구매하기'.
   */
  onlyInTeam?: true;
}

/**
 * Reads the digits and commas directly in front of a text: '29,900원' with '원' gives 29900. Without
 * a match the result is NaN, which is falsy, so a caller can fall back with `||`.
 */
const numberIn = (text: string, before: string) =>
  Number(text.match(new RegExp(`([\\d,]+)${before}`))?.[1]?.replaceAll(',', ''));

/**
 * What `open` returns is matched against the order, to which the test adds the game's state as
 * `farm`. The keys therefore have to be those of the responses.
 */
const entries: Record<string, Way> = {
  'the cash back list': {
    open: async (phone) => {
      phone.open(createScreenLink('DailyCheckInCashBackDealScreen'));
      // The deal of this product lasts all day, so that the test works at any time.
      const promised = numberIn(await phone.pressCard(fixtureProducts.countdownDeal.title), 'P');
      return { cashback: promised };
    },
    existing: ['구매하고 캐시백 받기'],
    new: ['구매하기', '혼자 구매하기'],
  },
  'a recently viewed cash back product': {
    // Opens the product page directly, so there is no card to read the amount from. 29,900 × 0.2
    // is 5,980, which becomes 6,000.
    open: async (phone) => {
      const enteringComponent = 'CashbackItemScreen_visitedItems';
      const { _id: itemId } = fixtureProducts.countdownDeal;
      const params = { itemId, enteringComponent, type: 'cashbackDeal', cashbackItem: true };
      phone.open(createScreenLink('ProductDetailScreen', params));
      // The time deal's discount, 20% of 29,900 won, rounded.
      return { cashback: 6000 };
    },
    existing: ['구매하고 캐시백 받기', '팀에 참여하기'],
    new: ['구매하기', '팀에 참여하기'],
  },
  'the list for points': {
    open: async (phone) => {
      phone.open(createScreenLink('DailyCheckInPointDeal'));
      const usedPoints = numberIn(await phone.pressCard('포인트로'), '포인트로');
      return { usedPoints };
    },
    existing: ['2인 팀구매 열기', '혼자 구매하기'],
    new: ['구매하기', '혼자 구매하기'],
    onlyInTeam: true,
  },
  'the review event': {
    open: async (phone) => {
      phone.open('zumivo://appLink?shareType=customerJourney&content=couponDeal');
      await phone.pressCard('남았어요');
      return { itemInfo: { reviewEventCouponValue: 5000 } };
    },
    existing: ['2인 팀구매 열기', '혼자 구매하기'],
    new: ['구매하기', '혼자 구매하기'],
  },
  'the brand week': {
    // The two messages are the promise, and `farm` repeats their amounts as numbers. They are
    // compared with the farm's totals after the purchase, not with an increase, so a farm that
    // already had water would fail here.
    open: async (phone) => {
      const { _id: itemId } = fixtureProducts.longTitle;
      const initialComponent = 'Brand_Week_Sep2025_Top10';
      phone.open(createScreenLink('ProductDetailScreen', { itemId, initialComponent }));
      await phone.waitForMessage('고급비료 5개');
      await phone.waitForMessage('물 1,000g');
      return { farm: { fertilizer: 5, water: 1000 } };
    },
    existing: ['바로 구매'],
    new: ['바로 구매'],
  },
  'the first purchase': {
    // An empty object matches any order, so this way in is checked by its status and total price
    // alone.
    open: async (phone) => {
      phone.open(createScreenLink('FirstConversionNudgeScreen'));
      await phone.pressCard('첫구매 특별가');
      return {};
    },
    existing: ['2인 팀구매 열기'],
    new: ['구매하기'],
  },
  "a friend's link": {
    // The benefit is the team itself: the order must carry the id of the friend's team.
    open: async (phone) => {
      const { teamDealId, link } = await findFriendTeamInTest(backend);
      phone.open(link);
      return { teamDealId };
    },
    existing: ['님의 팀구매 참여하기'],
    new: ['구매하기'],
  },
};

/**
 * Prefers the element labelled '상품 할인가'. Otherwise it finds the bare word '할인가', which holds no
 * number itself, and reads the text of its container. `getAllByText` throws while nothing matches,
 * which makes `waitFor` try again.
 */
async function priceOn(phone: Phone) {
  const view = phone.view();
  const label = () => view.queryAllByLabelText('상품 할인가')[0];
  const price = await waitFor(() => label() ?? view.getAllByText('할인가')[0]!);
  return numberIn(label() ? textOf(price) : containerTextOf(price), '원');
}

/**
 * Makes one row for each button of each kind of user: 'the cash back list' gives one row for
 * existing members and two for new ones. The label comes first because `%s` in the test's title
 * takes the first value.
 */
const promises = Object.entries(entries).flatMap(([entryName, { open, onlyInTeam, ...offered }]) =>
  (['existing', 'new'] as const).flatMap((userKind) =>
    offered[userKind].map((name) => {
      const label = `${userKind} member, ${entryName}, "${name}"`;
      return [label, name, userKind, open, onlyInTeam] as const;
    }),
  ),
);
test.each(promises)(
  'the user pays the promised price (%s)',
  async (_label, name, userKind, open, onlyInTeam) => {
    const phone = await createPhone(backend, {
      phoneNumber,
      ...(userKind === 'new' && { registeredAt: new Date().toISOString() }),
      permanentMarks: { FirstConversionNudge_activeStep: 42 },
      farm: {
        _id: 'farm',
        itemType: 'potato',
        createdAt: longAgo,
        finishedcompletedAt: longAgo,
        // The user doesn't have to verify their identity.
        authenticateException: true,
      },
      growth: 100,
    });
    await backend.simulate('points', { userId: phone.user._id, points: 50_000 });
    const promised = await open(phone);
    // Without a `name`, the key becomes a pattern that isn't anchored, so it also fits a longer
    // accessible name.
    const { order: expected, ...button }: Button = buttons[name];
    const purchase = await phone.find(button.name ?? new RegExp(name));
    // Some buttons show the price themselves. For the others `numberIn` gives NaN and the page is
    // read instead, before the tap leads away from it.
    const price = numberIn(textOf(purchase), '원') || (await priceOn(phone));
    await phone.tap(purchase);
    const isAlone = name === '혼자 구매하기';
    // Buying alone takes a second press, on '혼자 구매'.
    if (isAlone) await phone.press('혼자 구매');
    await pressToPay(phone);
    // `toMatchObject` compares the length of arrays too, so a second order would fail as well.
    await waitFor(async () =>
      expect(await fetchOrders(phone)).toMatchObject([{ ...expected, totalPrice: price }]),
    );
    // Fetches the order and the farm anew on each call, so that a retry sees fresh data. The
    // caller picks the matcher, negated or not.
    const readCharged = async () => {
      const [order] = await fetchOrders(phone);
      return expect({
        ...order,
        farm: await phone.fetchAsUser('/grovio-backend/games/local/state'),
      });
    };
    // Waiting would add nothing here, because a negated check passes at once while the benefit is
    // absent.
    if (onlyInTeam && isAlone) (await readCharged()).not.toMatchObject(promised);
    // Waits, because the app claims the benefit only after the payment.
    else await waitFor(async () => (await readCharged()).toMatchObject(promised));
  },
);

test('the first-purchase price is no longer offered after the user has bought something else', async () => {
  const permanentMarks = { FirstConversionNudge_activeStep: 42 };
  const phone = await createPhone(backend, { phoneNumber, registeredAt: longAgo, permanentMarks });
  await entries['the first purchase']!.open(phone);
  const price = await priceOn(phone);
  // Moves the clock, because the app ignores a second link within three seconds.
  setDateOffset(3000);
  phone.openLink(`zumivo://appLink/?shareType=itemShare&zumivoItemId=${plainProduct._id}`);
  // Makes sure that the second product is the one on screen before the checkout starts.
  await waitFor(() => expect(getProductTitles(phone)).toEqual([plainProduct.title]));
  await continueToCheckout(phone);
  await pressToPay(phone);
  await phone.waitForMessage('구매 완료');
  // Leads back to the page of the first product, which was opened with the lower price and now has
  // to show a higher one.
  phone.pressBack();
  await waitFor(async () => expect(await priceOn(phone)).toBeGreaterThan(price));
  phone.pressBack();
  await phone.waitForMessage('첫구매 할인이 끝났어요');
});

test('the user pays the usual price after the first-purchase offer has ended', async () => {
  const permanentMarks = { FirstConversionNudge_activeStep: 41 };
  // Sets the clock to about noon, because the product page closes when the deal ends at midnight.
  const toNoon = new Date().setUTCHours(3) - Date.now();
  // Three o'clock UTC is noon in Korea, and the minutes stay as they are. At 10:20 UTC the offset
  // is minus seven hours.
  setDateOffset(toNoon);
  const phone = await createPhone(backend, { phoneNumber, registeredAt: longAgo, permanentMarks });
  // Makes the update of the deal's status fail. The price still has to rise once the time is over.
  await backend.callLocalApi('rules', { method: 'PUT', path: '/users/deal/status', status: 500 });
  phone.open(createScreenLink('FirstConversionNudgeScreen'));
  await phone.press('확인');
  await phone.waitForMessage('종료까지');
  await phone.pressCard('첫구매 특별가');
  const price = await priceOn(phone);
  const threeHours = 3 * 3_600_000;
  // The offset counts from the real time and replaces the earlier one, so `toNoon` has to be
  // included again.
  setDateOffset(toNoon + threeHours);
  await waitFor(async () => expect(await priceOn(phone)).toBeGreaterThan(price));
  const usualPrice = await priceOn(phone);
  await phone.press(/2인 팀구매 열기/);
  await pressToPay(phone);
  await phone.waitForMessage('팀구매 열기 성공!');
  expect(await fetchOrders(phone)).toMatchObject([{ totalPrice: usualPrice }]);
});

test('a purchase still works after its cash back has ended', async () => {
  const phone = await createPhone(backend, { phoneNumber, registeredAt: longAgo });
  const params = { itemId: plainProduct._id, type: 'cashbackDeal', cashbackItem: true };
  phone.open(createScreenLink('ProductDetailScreen', params));
  await phone.press('2인 팀구매 열기');
  // The name must end in '원 결제하기', so the payment starts only when the button shows an amount.
  await phone.find(/^결제하기 버튼.*원 결제하기$/);
  await pressToPay(phone);
  await phone.waitForMessage('팀구매 열기 성공!');
});

test('the user gets the promised cash back even if they pay only after restarting the app', async () => {
  const phone = await createPhone(backend, { phoneNumber, registeredAt: longAgo });
  const promised = await entries['a recently viewed cash back product']!.open(phone);
  await phone.press('구매하고 캐시백 받기');
  await phone.find(/^결제하기 버튼/);
  // The order has to reach the backend first, because closing the app earlier could lose it.
  await backend.waitForRequests('/orders/multiple');
  phone.close();
  // This link carries no cash back parameters, so the benefit must have been kept with the
  // unfinished purchase.
  phone.open(createScreenLink('PrePayItemsScreen'));
  await phone.press('결제하기');
  await pressToPay(phone);
  await waitFor(async () =>
    expect(await fetchOrders(phone)).toMatchObject([{ ...promised, ...withoutTeam }]),
  );
});
