import { createDatabase } from '../books/createDatabase';
import { MovableClock } from '../server/MovableClock';
import { testBackend } from '../startTestBackend';
import { deals } from './dealDefinitions';
import { productsIn } from './deals';

const books = createDatabase(new MovableClock());
const backend = testBackend();

const call = (...request: Parameters<typeof backend.call>) => backend.call(...request);
const at = (time: string) => backend.act('clock', { now: `2026-12-23T${time}+09:00` });

const query = `query ($id: String!, $type: String) {
  product(_id: $id) {
    variantGroups(dealType: $type, useFallback: true) {
      originalVariantGroup { variants { _id teamPurchasePrice stock } }
      dealVariantGroup { variants { _id teamPurchasePrice } }
    }
  }
}`;

/** The first product of a deal, as its page sees it, in an order for one piece at the price of the deal. */
async function order(name: string, more: object = {}) {
  const deal = deals.find((each) => each.name === name)!;
  const product = productsIn(books, deal).find(({ soldOut }) => !soldOut)!;
  const variables = { id: product._id, type: deal.type };
  const { data } = await call('POST', '/bff/graphql', { query, variables });
  const { originalVariantGroup, dealVariantGroup } = data.product.variantGroups;
  const place = originalVariantGroup.variants.findIndex(
    ({ stock }: { stock: number }) => stock > 0,
  );
  const usual = originalVariantGroup.variants[place];
  const chosen = dealVariantGroup?.variants[place];
  const { user, token } = await backend.act('user', { phoneNumber: '01011112222' });
  const takeOffer = () => call('PUT', '/backend/users/deal/status', { dealType: deal.type }, token);
  const isOk = async (ids = ['a'.repeat(24)]) => {
    const newOrdersList = ids.map((_id) => ({
      _id,
      itemInfo: { itemId: product._id, ...more },
      selectedOption: chosen,
      quantity: 1,
      isTeamDeal: true,
      totalPrice: chosen.teamPurchasePrice,
      addressInfo: user.defaultAddressInfo,
    }));
    await call('POST', '/backend/orders/multiple', { newOrdersList }, token);
    const body = { ordersList: newOrdersList };
    return call('POST', '/backend/orders/validate-order', body, token);
  };
  return { isOk, takeOffer, user, saving: usual.teamPurchasePrice - chosen?.teamPurchasePrice };
}

test.each([
  ['time-even', '10:00:00', '10:59:59', '11:00:00'],
  ['time-odd', '21:00:00', '21:59:59', '22:00:00'],
  ['half-day-part1', '00:00:00', '11:59:59', '12:00:00'],
  ['ten-minutes', '20:00:00', '20:09:59', '20:10:01'],
])('the price of %s can be paid from %s to %s, and not at %s', async (name, start, end, after) => {
  await at(start);
  const { isOk } = await order(name);
  expect(await isOk()).toEqual({ success: true });
  await at(end);
  expect(await isOk()).toEqual({ success: true });
  await at(after);
  expect(await isOk()).toMatchObject({ success: false, msg: expect.stringContaining('가격이') });
  expect((await order(name)).saving).toBeNaN();
});

test('a price that costs points is for those who have them and come for it', async () => {
  const { isOk, user, saving } = await order('check-in', { isCheckInDealItem: true });
  expect(await isOk()).toEqual({ success: false, msg: '포인트가 부족해요.' });
  await backend.act('points', { userId: user._id, points: saving / 10 });
  expect(await isOk()).toEqual({ success: true });
  expect(await (await order('check-in')).isOk()).toMatchObject({ success: false });
});

test.each(['first-purchase', 'living-expenses'])(
  'the price of %s is for those who come for it',
  async (name) => {
    const dealType = deals.find((each) => each.name === name)!.type;
    const { isOk } = await order(name, { characteristicItem: { dealType } });
    expect(await isOk()).toEqual({ success: true });
    expect(await (await order(name)).isOk()).toMatchObject({ success: false });
  },
);

test('the price for a first purchase lasts three hours from when it is taken, and is given once', async () => {
  const characteristicItem = { dealType: 'firstConversionNudgeDeal' };
  const { isOk, takeOffer } = await order('first-purchase', { characteristicItem });
  await at('10:00:00');
  await takeOffer();
  await at('12:59:00');
  await takeOffer();
  expect(await isOk()).toEqual({ success: true });
  const twice = await isOk(['a'.repeat(24), 'b'.repeat(24)]);
  expect(twice).toMatchObject({ msg: expect.stringContaining('1번만') });
  await at('13:01:00');
  expect(await isOk()).toMatchObject({ msg: expect.stringContaining('가격이') });
  await at('12:59:00');
  await backend.act('user', { phoneNumber: '01011112222', isPayedUser: true });
  expect(await isOk()).toMatchObject({ msg: expect.stringContaining('1번만') });
});

test.each([
  ['2026-12-23T10:30', 'next', '2026-12-23T11:00'],
  ['2026-12-23T23:30', 'current', '2026-12-24T07:00'],
  ['2026-12-24T03:00', 'current', '2026-12-24T07:00'],
])(
  'at %s the hourly deals that are to come (%s) have the price of %s',
  async (time, tab, start) => {
    const pricesOf = `variantGroups(dealType: "timeDeal") { dealVariantGroup { minTeamPurchasePrice } }`;
    const ask = async (text: string) => (await call('POST', '/bff/graphql', { query: text })).data;
    await backend.act('clock', { now: `${time}:00+09:00` });
    const condition = `{ timeDealCondition: { alwaysVisible: ${tab === 'current'} } }`;
    const { catalogByDeal } = await ask(`{
    catalogByDeal(dealType: "timeDeal", displayVersion: "${tab}", condition: ${condition}) {
      cards(first: 5) { edges { node { product { id _id ${pricesOf} } } } }
    }
  }`);
    await backend.act('clock', { now: `${start}:00+09:00` });
    expect(catalogByDeal.cards.edges).toHaveLength(5);
    for (const { node } of catalogByDeal.cards.edges) {
      const { id, _id, variantGroups } = node.product;
      const { product } = await ask(`{ product(_id: "${_id}") { id ${pricesOf} } }`);
      expect(variantGroups.dealVariantGroup).toEqual(product.variantGroups.dealVariantGroup);
      expect(variantGroups.dealVariantGroup).not.toBeNull();
      // Other lists show the present price of the product, and the application keeps one record for each id.
      expect(id).not.toBe(product.id);
    }
  },
);
