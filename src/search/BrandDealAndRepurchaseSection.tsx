/*
 * Shows brand deals, products to buy again, or both, depending on the user's experiment group.
 * Group a gets the deals, c the products and b both, deals first.
 */
import { observer } from 'mobx-react-lite';
import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';
import { type BrandDeal, BrandDealTiles } from './BrandDealTiles';
import { RepurchaseTiles } from './RepurchaseTiles';
import type { useGetRepurchaseItems } from './useGetRepurchaseItems';

interface Props {
  deals?: readonly BrandDeal[];
  hasNumberedLabels: boolean;
  repurchaseItems: ReturnType<typeof useGetRepurchaseItems>['data'];
  repurchaseEnteringComponent: string;
}

const testName = 'repurchaseItems0422';

export const BrandDealAndRepurchaseSection = observer(function BrandDealAndRepurchaseSection({
  deals,
  hasNumberedLabels,
  repurchaseItems = [],
  repurchaseEnteringComponent,
}: Props) {
  // Without a toggle the ratio falls back to [97, 3] and no products appear, so group b then sees
  // the deals alone.
  const toggle = UserStore.toggles.find((each) => each.testName === testName);
  const group = AB(UserStore.userId, testName, toggle?.abRatio ?? [97, 3]);
  // An empty list of deals hides the products as well, even for group c.
  if (!deals?.length) return null;
  // A toggle without minLength gives NaN here, and the comparison is then false.
  const hasEnoughItems = toggle !== undefined && repurchaseItems.length >= Number(toggle.minLength);
  return (
    <>
      {(group === 'a' || group === 'b') && (
        <BrandDealTiles deals={deals} hasNumberedLabels={hasNumberedLabels} />
      )}
      {(group === 'b' || group === 'c') && hasEnoughItems && (
        <RepurchaseTiles enteringComponent={repurchaseEnteringComponent} items={repurchaseItems} />
      )}
    </>
  );
});
