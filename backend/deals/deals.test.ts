/*
 * Checks when the backend accepts a deal price and which prices it announces for deals that
 * haven't started. `prepareOrder` picks a product of a deal, reads its prices and returns
 * functions that accept an offer or validate orders at those prices. The tests move the backend's
 * clock between these calls, so the order matters: the prices stay as they were read while the
 * time goes on.
 */
import { createDatabase } from '../database/createDatabase';
import { MovableClock } from '../server/MovableClock';
import { testBackend } from '../startTestBackend';
import { deals } from './dealDefinitions';
import { getAvailableDealProducts } from './deals';

/**
 * Used only to pick products. The requests go to `backend`, so both must contain the same products
 * under the same ids.
 */
const database = createDatabase(new MovableClock());
const backend = testBackend();

const call = (...request: Parameters<typeof backend.call>) => backend.call(...request);
/**
 * The fixed offset makes these Korean times, whatever the time zone of the machine that runs the
 * tests.
 */
const setTime = (time: string) => backend.simulate('clock', { now: `2026-12-23T${time}+09:00` });

const query = `query ($id: String!, $type: String) {
  product(_id: $id) {
    variantGroups(dealType: $type, useFallback: true) {
      originalVariantGroup { variants { _id teamPurchasePrice stock } }
      dealVariantGroup { variants { _id teamPurchasePrice } }
    }
  }
}`;

/**
 * `extraItemInfo` is merged into the `itemInfo` of the order. The tests use it to mark an item as
 * coming from the list of a deal.
 */
async function prepareOrder(name: string, extraItemInfo: object = {}) {
  const deal = deals.find((each) => each.name === name)!;
  const product = getAvailableDealProducts(database, deal).find(({ soldOut }) => !soldOut)!;
  const variables = { id: product._id, type: deal.type };
  const { data } = await call('POST', '/bff/graphql', { query, variables });
  const { originalVariantGroup, dealVariantGroup } = data.product.variantGroups;
  // The index of the first variant in stock is used for both groups, so they must list the
  // variants in the same order.
  const variantIndex = originalVariantGroup.variants.findIndex(
    ({ stock }: { stock: number }) => stock > 0,
  );
  const originalVariant = originalVariantGroup.variants[variantIndex];
  // Undefined when the response has no deal group, as after the end of a deal. `validate` reads
  // the price from it, so it works only on an order prepared while the deal price was available.
  const dealVariant = dealVariantGroup?.variants[variantIndex];
  const { user, token } = await backend.simulate('user', { phoneNumber: '01011112222' });
  const takeOffer = () => call('PUT', '/backend/users/deal/status', { dealType: deal.type }, token);
  // Each id becomes an order for one piece of the same variant, so passing two ids tests the limit
  // on the number of orders.
  const validate = async (ids = ['a'.repeat(24)]) => {
    const newOrdersList = ids.map((_id) => ({
      _id,
      itemInfo: { itemId: product._id, ...extraItemInfo },
      selectedOption: dealVariant,
      quantity: 1,
      isTeamDeal: true,
      totalPrice: dealVariant.teamPurchasePrice,
      addressInfo: user.defaultAddressInfo,
    }));
    // The orders are submitted first and then validated with the same list. The total is the price
    // that `prepareOrder` read, which makes it outdated once the deal has ended.
    await call('POST', '/backend/orders/multiple', { newOrdersList }, token);
    const body = { ordersList: newOrdersList };
    return call('POST', '/backend/orders/validate-order', body, token);
  };
  return {
    validate,
    takeOffer,
    user,
    saving: originalVariant.teamPurchasePrice - dealVariant?.teamPurchasePrice,
  };
}

// Each row holds a deal, a time when it is open, its last full second and a time after it. The
// last row uses 20:10:01 because the ten-minute window includes 20:10:00.
test.each([
  ['time-even', '10:00:00', '10:59:59', '11:00:00'],
  ['time-odd', '21:00:00', '21:59:59', '22:00:00'],
  ['half-day-part1', '00:00:00', '11:59:59', '12:00:00'],
  ['ten-minutes', '20:00:00', '20:09:59', '20:10:01'],
])('the price of %s is valid until the deal ends', async (name, start, end, after) => {
  await setTime(start);
  const { validate } = await prepareOrder(name);
  expect(await validate()).toEqual({ success: true });
  await setTime(end);
  expect(await validate()).toEqual({ success: true });
  await setTime(after);
  expect(await validate()).toMatchObject({
    success: false,
    msg: expect.stringContaining('가격이'),
  });
  // A new order gets no deal price any more. A number minus `undefined` is NaN, so this shows that
  // the deal price is gone from the query too.
  expect((await prepareOrder(name)).saving).toBeNaN();
});

test('the price of a point deal is valid only if the user has enough points', async () => {
  const { validate, user, saving } = await prepareOrder('check-in', { isCheckInDealItem: true });
  expect(await validate()).toEqual({ success: false, msg: '포인트가 부족해요.' });
  // A tenth of the saving is enough: a saving of 1,000 is covered by 100 points.
  await backend.simulate('points', { userId: user._id, points: saving / 10 });
  expect(await validate()).toEqual({ success: true });
  // Without `isCheckInDealItem` the deal price is refused.
  expect(await (await prepareOrder('check-in')).validate()).toMatchObject({ success: false });
});

test.each(['first-purchase', 'living-expenses'])(
  'only users who come from the list of the %s deal get its price',
  async (name) => {
    const dealType = deals.find((each) => each.name === name)!.type;
    const { validate } = await prepareOrder(name, { characteristicItem: { dealType } });
    expect(await validate()).toEqual({ success: true });
    // This order differs in lacking the `dealType` in `characteristicItem`, so it shows that the
    // price depends on that field.
    expect(await (await prepareOrder(name)).validate()).toMatchObject({ success: false });
  },
);

test('the first-purchase price is valid for one order within three hours', async () => {
  const characteristicItem = { dealType: 'firstConversionNudgeDeal' };
  const { validate, takeOffer } = await prepareOrder('first-purchase', { characteristicItem });
  await setTime('10:00:00');
  await takeOffer();
  await setTime('12:59:00');
  // The first offer runs from 10:00 to 13:00. If accepting it again could extend it, the price
  // would still be valid at 13:01 and the check below would fail.
  await takeOffer();
  expect(await validate()).toEqual({ success: true });
  const response = await validate(['a'.repeat(24), 'b'.repeat(24)]);
  expect(response).toMatchObject({ msg: expect.stringContaining('1번만') });
  await setTime('13:01:00');
  expect(await validate()).toMatchObject({ msg: expect.stringContaining('가격이') });
  // Goes back into the three hours of the offer, so that the refusal below comes from the earlier
  // payment and not from the expired price.
  await setTime('12:59:00');
  await backend.simulate('user', { phoneNumber: '01011112222', isPayedUser: true });
  expect(await validate()).toMatchObject({ msg: expect.stringContaining('1번만') });
});

// At 10:30 the next hourly deal starts at 11:00. At 23:30 and 3:00 no deal with a parity is open,
// so the current tab announces the one at 7:00, which is on the following day in the first of
// these cases.
test.each([
  ['2026-12-23T10:30', 'next', '2026-12-23T11:00'],
  ['2026-12-23T23:30', 'current', '2026-12-24T07:00'],
  ['2026-12-24T03:00', 'current', '2026-12-24T07:00'],
])(
  'at %s, the tab "%s" already shows the prices of the deals that start at %s',
  async (time, tab, start) => {
    // Both queries use this text, so the compared price groups have the same fields.
    const priceFields = `variantGroups(dealType: "timeDeal") { dealVariantGroup { minTeamPurchasePrice } }`;
    const queryGraphql = async (text: string) =>
      (await call('POST', '/bff/graphql', { query: text })).data;
    await backend.simulate('clock', { now: `${time}:00+09:00` });
    const condition = `{ timeDealCondition: { alwaysVisible: ${tab === 'current'} } }`;
    const { catalogByDeal } = await queryGraphql(`{
    catalogByDeal(dealType: "timeDeal", displayVersion: "${tab}", condition: ${condition}) {
      cards(first: 5) { edges { node { product { id _id ${priceFields} } } } }
    }
  }`);
    // Moves to the start of the announced deal, where the second query returns the price that
    // really applies.
    await backend.simulate('clock', { now: `${start}:00+09:00` });
    // Without this check, an empty list would pass, because the loop below would compare nothing.
    expect(catalogByDeal.cards.edges).toHaveLength(5);
    for (const { node } of catalogByDeal.cards.edges) {
      const { id, _id, variantGroups } = node.product;
      const { product } = await queryGraphql(`{ product(_id: "${_id}") { id ${priceFields} } }`);
      expect(variantGroups.dealVariantGroup).toEqual(product.variantGroups.dealVariantGroup);
      // Two missing prices would also be equal, so the comparison above isn't enough.
      expect(variantGroups.dealVariantGroup).not.toBeNull();
      // The ids must differ, because the app's cache keeps only one price for each id.
      expect(id).not.toBe(product.id);
    }
  },
);
