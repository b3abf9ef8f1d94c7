/*
 * Tests how a catalog card gets its prices and label, from plain functions up to a rendered
 * component. The first tables call `cardPrices` and `priceLabel` directly. The last test puts a
 * card into a Relay store, renders it with several hooks, and then changes the MobX user data and
 * the Relay records in turn. Its steps build on each other: the coupon from the second step still
 * lowers the price in the last one.
 */
import { act, render, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { Suspense } from 'react';
import { Text } from 'react-native';
import { graphql, RelayEnvironmentProvider, useLazyLoadQuery } from 'react-relay';
import { Environment, Network, RecordSource, Store } from 'relay-runtime';
import { UserStore } from '../../stores/UserStore';
import { useTypedGrovioFoodReward } from '../cards/useTypedGrovioFoodReward';
import { useTypedGrovioPointReward } from '../cards/useTypedGrovioPointReward';
import { useIsSoldout } from '../useIsSoldout';
import type { useCardPriceTestQuery } from './__generated__/useCardPriceTestQuery.graphql';
import { priceLabel } from './priceLabel';
import { cardPrices, useCardPrice } from './useCardPrice';
import { useMinVariantGroupPrice } from './useMinVariantGroupPrice';

const variant = (
  _id: string,
  teamPurchasePrice: number | null,
  individualPurchasePrice: number | null,
) => ({ _id, teamPurchasePrice, individualPurchasePrice });
/**
 * The group's minimums are passed separately and not computed from the variants, so a test can
 * tell which of the two a price came from.
 */
const priced = (
  minTeamPurchasePrice: number,
  minIndividualPurchasePrice: number,
  ...variants: ReturnType<typeof variant>[]
) => ({ minTeamPurchasePrice, minIndividualPurchasePrice, variants });

const productInDeal = priced(800, 950, variant('both', 820, null), variant('free', 0, 960));
const regular = priced(900, 1000, variant('both', 920, 1020), variant('regular', 930, 1030));

// A variant's own prices come before the group's minimums, and each price falls back separately:
// 'both' takes 820 from the deal, but 1,020 from the regular group, because its individual price
// in the deal is `null`. A price of 0 counts as a price, so 'free' must not fall back. An unknown
// variant gets the minimums of the deal.
test.each([
  ['a product in a deal', undefined, productInDeal, 800, 950],
  ['a product without a deal', undefined, null, 900, 1000],
  ['a variant with only a team price in the deal', 'both', productInDeal, 820, 1020],
  ["a variant that isn't in the deal", 'regular', productInDeal, 930, 1030],
  ['a variant with a price of 0', 'free', productInDeal, 0, 960],
  ['an unknown variant', 'gone', productInDeal, 800, 950],
])(
  'returns the prices of %s',
  (_, variantId, dealGroup, teamPurchasePrice, individualPurchasePrice) => {
    expect(cardPrices(dealGroup, regular, variantId)).toEqual({
      teamPurchasePrice,
      individualPurchasePrice,
    });
  },
);

// Only a positive rate becomes text, so -29 gives an empty label. The treasure hunt shows the rate
// even if a coupon applies, and the harvest replaces both coupon and rate with its own text.
test.each<[string, string | undefined, boolean, number, string]>([
  ['mentions the coupon', undefined, true, 30, '쿠폰가'],
  ['is the discount rate if no coupon applies', undefined, false, 30, '30%'],
  ['is empty without a discount', undefined, false, 0, ''],
  ['is empty if the price is higher than the original price', undefined, false, -29, ''],
  ['says that a harvest is free', 'Grovio_Harvest', true, 30, '수확 할인 100%'],
  [
    'mentions the coupon in another list of the farming game',
    'Grovio_Harvest_More',
    true,
    30,
    '쿠폰가',
  ],
  ['is the discount rate in the treasure hunt', 'TreasureHunt_PurchaseScreen', true, 30, '30%'],
])('the price label %s', (_label, ...card) => {
  const [enteringComponent, couponApplied, discountRate, label] = card;
  const price = {
    couponApplied,
    couponAppliedPrice: null,
    couponDiscountPrice: null,
    teamPurchasePrice: 700,
    individualPurchasePrice: 1000,
    discountRate,
  };
  expect(priceLabel(price, enteringComponent)).toBe(label);
});

// `dealLabel` ranks between the two other texts: it replaces the discount rate, but a coupon
// replaces it.
test.each([
  ['is `dealLabel` if no coupon applies', { dealLabel: '할인가', discountRate: 30 }, '할인가'],
  [
    'mentions the coupon even if there is a `dealLabel`',
    { dealLabel: '할인가', couponApplied: true },
    '쿠폰가',
  ],
])('the price label %s', (_label, offer, label) => {
  expect(priceLabel(offer)).toBe(label);
});

/**
 * Each hook reads its data through its own fragment, so the query has to spread the fragments of
 * all hooks that `Card` calls.
 */
const query = graphql`
  query useCardPriceTestQuery {
    node(id: "card") {
      ... on SkuCatalogCard {
        ...useTypedGrovioPointReward_CatalogCard
        ...useTypedGrovioFoodReward_CatalogCard
        sku {
          ...ProductVariantGroups_Variant
        }
        product {
          ...ProductVariantGroups_variantGroups
          ...useIsSoldout_Product
          variantGroups {
            ...useMinVariantGroupPrice_VariantGroups
          }
        }
      }
    }
  }
`;

test('re-renders a card when its prices change, but not when unrelated user data changes', () => {
  const soldVariant = { ...variant('regular', 930, 1030), name: '빨강', soldOut: false, stock: 3 };
  const originalVariantGroup = {
    ...priced(900, 1000),
    variants: [soldVariant],
    maxTeamPurchasePrice: 930,
    maxIndividualPurchasePrice: 1030,
    discountRate: 10,
  };
  // Relay stores records by their `id`, which is how the update at the end finds 'product'. It
  // uses `__typename` and `__isCatalogCard` to decide which fragments match the card.
  const card = {
    __typename: 'SkuCatalogCard',
    __isCatalogCard: 'SkuCatalogCard',
    id: 'card',
    ad: { isAdItem: true },
    sku: { ...soldVariant, selectedOptions: [] },
    product: {
      __typename: 'Product',
      id: 'product',
      soldOut: false,
      variantGroups: {
        originalVariantGroup,
        dealVariantGroup: null,
        dealV3VariantGroup: { minTeamPrice: 700, minIndividualPrice: 940, variants: [] },
      },
    },
  };
  // The network returns the card directly and not in a promise, so the test can read the prices
  // right after rendering.
  const environment = new Environment({
    network: Network.create(() => ({ data: { node: card } })),
    store: new Store(new RecordSource()),
  });
  let renderCount = 0;
  const Card = observer(() => {
    renderCount++;
    const { node } = useLazyLoadQuery<useCardPriceTestQuery>(query, {});
    const { product, sku } = node as Required<NonNullable<typeof node>>;
    const price = useCardPrice({ product: product!, sku: sku!, sellerId: '', itemId: 'item' });
    const { minTeamPurchasePrice } = useMinVariantGroupPrice(product!.variantGroups);
    const isFrom = 'DailyCheckIn_MainScreen';
    const point = useTypedGrovioPointReward({ isFrom, catalogRef: node! });
    const food = useTypedGrovioFoodReward({ isFrom, catalogCardRef: node! });
    const isSoldOut = useIsSoldout(product!);
    // Puts all results into one text as JSON, which `getPrices` parses again.
    return <Text>{JSON.stringify([price, minTeamPurchasePrice, point, food, isSoldOut])}</Text>;
  });
  const getPrices = () => JSON.parse(screen.getByText(/./).props.children);

  render(
    <RelayEnvironmentProvider environment={environment}>
      <Suspense>
        <Card />
      </Suspense>
    </RelayEnvironmentProvider>,
  );
  // The card shows the prices of its own variant, 930 and 1,030, which is 9.7% off and rounds down
  // to 9%. The 700 is the minimum of the deal group, which doesn't contain that variant.
  expect(getPrices()).toEqual([
    { label: '9%', price: 930, individualPurchasePrice: 1030 },
    700,
    { pointRewardingScenario: true, grovioPointRewardText: '200' },
    { foodRewardingScenario: false, grovioFoodRewardText: '10,000' },
    true,
  ]);

  // Coupons count only for logged-in users, so the test changes both. The discount of 1.1% on 930
  // won is 10.23, rounded up to 11, which leaves 919.
  act(() => {
    UserStore.setCouponsInfo([
      {
        _id: 'coupon',
        couponInfo: { discountType: 'percentage', value: 0.011 },
        expiresAt: new Date(Date.now() + 3_600_000),
      },
    ]);
    UserStore.setUserInfo({ ...UserStore.userInfo, needsLogin: false });
  });
  expect(getPrices()[0]).toEqual({ label: '쿠폰가', price: 919, individualPurchasePrice: 1030 });

  const previousCount = renderCount;
  // `void` drops the return value, so `act` can't mistake it for a promise and stays synchronous.
  act(() => void UserStore.addPermanentMarks({ onboardingQuestDone: true }));
  // An observer renders again only for observable data that it has read. A hook that read the
  // permanent marks would raise the count here.
  expect(renderCount).toBe(previousCount);

  act(() => {
    // Changes the local store without a request. `setLinkedRecord` returns the record of the
    // groups, so the chained `setValue` clears the old deal on that record and not on the new one.
    environment.commitUpdate((store) => {
      const deal = store.create('deal', 'ProductVariantGroup');
      deal.setValue(650, 'minTeamPurchasePrice');
      const groups = store.get('product')!.getLinkedRecord('variantGroups')!;
      groups.setLinkedRecord(deal, 'dealVariantGroup').setValue(null, 'dealV3VariantGroup');
    });
  });
  // The new deal has no variants, so the card keeps the price of its own variant with the coupon.
  // Only the minimum follows the deal, from 700 to 650.
  expect(getPrices()[0]).toMatchObject({ price: 919 });
  expect(getPrices()[1]).toBe(650);
  expect(getPrices()[4]).toBe(false);
});
