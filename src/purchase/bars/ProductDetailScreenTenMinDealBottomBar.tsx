/*
 * Chooses the purchase bar from the state of the ten-minute deal schedule. While the deal is
 * running, it delegates to the default bar with its own order kinds and a logging callback. Before
 * and after the deal, it shows a coloured notice beside the wish button. Until the schedule is
 * known, just the wish button appears.
 */
import type { ComponentProps } from 'react';
import { graphql, useFragment } from 'react-relay';
import { useSyncTenMinDealSchedule } from '../../deals/tenMinutes/useSyncTenMinDealSchedule';
import { BackendApis } from '../../net/BackendApis';
import { ColorPalette } from '../../ui/ColorPalette';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenTenMinDealBottomBar_Product$key } from './__generated__/ProductDetailScreenTenMinDealBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarBase } from './ProductDetailScreenBottomBarBase';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';
import { ProductDetailScreenDefaultBottomBar } from './ProductDetailScreenDefaultBottomBar';
import { WideBarButton } from './WideBarButton';

/**
 * `as const` keeps the literal types; as plain strings, the values wouldn't fit the `entryKinds`
 * prop.
 */
const entryKinds = { single: 'tenMinDealSingle', team: 'tenMinDealTeam' } as const;
/**
 * Keyed by the schedule's state. The lookup below uses `!`, so the compiler won't report a missing
 * entry: a new state other than `now` needs one here. The entries have no `onPress`, because
 * nothing can be bought in these states.
 */
const closed: Record<string, ComponentProps<typeof WideBarButton>> = {
  before: { text: '아직 오픈 전이에요!', backgroundColor: '#FFE08A', color: ColorPalette.gray80 },
  after: {
    text: '판매가 종료되었어요.',
    backgroundColor: ColorPalette.gray20,
    color: ColorPalette.gray70,
  },
};

const logPurchase = (purchaseType: 'single' | 'team') =>
  purchaseType === 'team'
    ? BackendApis.recordEventLog('BottomOrrderBarForTenMinDeal', 'Team purchase button clicked')
    : BackendApis.recordEventLog(
        'BottomOrderBarForTenMinDeal',
        'Individual purchase button clicked',
      );

export function ProductDetailScreenTenMinDealBottomBar({
  productRef,
  ...sectionProps
}: PurchaseSectionProps<ProductDetailScreenTenMinDealBottomBar_Product$key>) {
  // The wish button's fragment is spread here as well, because the closed bar shows that button
  // without going through the default bar.
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenTenMinDealBottomBar_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        ...ProductDetailScreenDefaultBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenBottomBarWishButton_Product
      }
    `,
    productRef,
  );
  // A known state wins over a failure: `before` with `hasFailed` still shows the closed bar. The
  // failure counts only while there is no state at all.
  const { state, hasFailed } = useSyncTenMinDealSchedule();
  // Users can buy even if the schedule couldn't be loaded, because the backend checks the price.
  if (state === 'now' || (!state && hasFailed))
    return (
      <ProductDetailScreenDefaultBottomBar
        {...sectionProps}
        onBuy={logPurchase}
        productRef={product}
        entryKinds={entryKinds}
      />
    );
  // With neither a state nor a failure, the bar stays in place without a notice, so no wrong
  // message flashes up during loading.
  return (
    <ProductDetailScreenBottomBarBase
      appendLeftNode={<ProductDetailScreenBottomBarWishButton productRef={product} />}
    >
      {state && <WideBarButton {...closed[state]!} />}
    </ProductDetailScreenBottomBarBase>
  );
}
