/*
 * Turns one option of a product into a button, either a plain chip or one with a price. For the
 * priced form it combines this option with the selection in the first group, looks up the price of
 * that combination, and derives from it the sold-out state and whether to compare prices with
 * other shops. As an observer, it renders again when observable data that it read changes.
 */
import { observer } from 'mobx-react-lite';
import type { OptionsInfo, OrderItemInfo } from '../../net/records/Order';
import { getABV3TestGroup } from '../../stores/experiments/getABV3TestGroup';
import { findOptionPrice } from '../../stores/order/findOptionPrice';
import {
  canRemoteAreaFeeApply,
  getUserRemoteAreaFee,
} from '../../stores/order/getUserRemoteAreaFee';
import { SectionBoundary } from '../../ui/screens/SectionBoundary';
import { DefaultOptionButton } from './DefaultOptionButton';
import { OptionPriceComparison } from './OptionPriceComparison';
import { WithPriceOptionButton } from './WithPriceOptionButton';

interface Props {
  itemInfo: OrderItemInfo;
  /** Selection in the first group, on which the prices of the second group depend. */
  firstGroupIndex?: number;
  totalOption: OptionsInfo['totalOptions'][number][number];
  checked: boolean;
  /** Index of the option's group. */
  optionLargeIndex: number;
  index: number;
  /**
   * Takes both indices, so one function can serve all buttons and stay constant between renders.
   */
  onPressOption: (group: number, position: number) => void;
  type: 'default' | 'withPrice';
  /** Catalog id for comparing prices with other shops. */
  skuCatalogId?: string;
  labelType?: 'basic' | 'event';
}

/** Keep the props constant, because there can be hundreds of options. */
export const OptionButton = observer(function OptionButton({
  itemInfo,
  firstGroupIndex,
  totalOption,
  checked,
  optionLargeIndex,
  index,
  onPressOption,
  type,
  skuCatalogId,
  labelType,
}: Props) {
  const button = {
    checked,
    handlePressOption: () => onPressOption(optionLargeIndex, index),
    labelType,
    optionName: totalOption.name,
  };
  // Returns before the price lookup, which the plain chip doesn't need.
  if (type === 'default') return <DefaultOptionButton {...button} />;

  const { optionsInfo, shippingInfo } = itemInfo;
  // The computed key comes last, so an option of the first group replaces `firstGroupIndex`.
  // Option 2 of group 0 gives `{ 0: 2 }`. Option 2 of group 1 with 0 selected first gives `{ 0: 0,
  // 1: 2 }`.
  const indices: Record<number, number | undefined> = {
    0: firstGroupIndex,
    [optionLargeIndex]: index,
  };
  const option = optionsInfo && findOptionPrice(optionsInfo, indices);
  // A complete combination without a price entry counts as sold out. While nothing is selected in
  // the first group, `{ 0: undefined, 1: 2 }` is incomplete, so the option stays available.
  const isUnavailable = optionsInfo && !option && !Object.values(indices).includes(undefined);
  const optionPrice = option?.teamPurchasePrice;
  // The test group is read last, only for options that have both a catalog id and a price.
  const hasPriceComparison =
    skuCatalogId !== undefined &&
    optionPrice !== undefined &&
    getABV3TestGroup({ testName: 'priceComparisonModal0222' }) === 'b';
  // `optionText` joins the selected names in group order, such as "빨강, L". A group without a
  // selection looks up index -1, finds nothing and adds no text.
  return (
    <WithPriceOptionButton
      {...button}
      comparison={
        hasPriceComparison && (
          <SectionBoundary>
            <OptionPriceComparison
              itemImageUrl={itemInfo.itemImageUri}
              itemTitle={itemInfo.itemTitle}
              optionPrice={optionPrice}
              optionText={optionsInfo!.totalOptions
                .flatMap((options, group) => options[indices[group] ?? -1]?.name ?? [])
                .join(', ')}
              shippingFee={getUserRemoteAreaFee(shippingInfo?.ruralAreaShippingFeeInfo)}
              canCostMore={canRemoteAreaFeeApply(shippingInfo?.ruralAreaShippingFeeInfo)}
              skuCatalogId={skuCatalogId}
            />
          </SectionBoundary>
        )
      }
      optionPrice={optionPrice}
      soldOutOption={isUnavailable || option?.sold_out || option?.stockNumber === 0}
    />
  );
});
