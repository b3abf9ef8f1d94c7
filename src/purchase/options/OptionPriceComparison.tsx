/*
 * Loads the prices of a product in several shops and shows the saving next to a button that opens
 * the full comparison. The query supplies the prices, this component filters them and computes the
 * saving, and `PriceComparisonModal` receives the results with the product's own props.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql } from 'react-relay';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../../ui/screens/UnthrottledSuspense';
import { TextAtom } from '../../ui/text/TextAtom';
import type { OptionButtonQuery } from './__generated__/OptionButtonQuery.graphql';
import {
  ownPlatform,
  type PlatformPrice,
  PriceComparisonModal,
  type PriceComparisonModalProps,
} from './PriceComparisonModal';

/**
 * The omitted props are produced here. The rest pass through to the modal unchanged.
 */
interface Props extends Omit<PriceComparisonModalProps, 'onClose' | 'priceComparisons' | 'saving'> {
  skuCatalogId: string;
}

/**
 * Shows how much the user saves compared with other shops. Renders nothing if another shop has the same or a lower
 * price.
 */
export function OptionPriceComparison({ skuCatalogId, ...product }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  // The query depends on the catalog id and not on `optionPrice`, so a new price only changes the
  // calculation below.
  const data = useLazyLoadQuery<OptionButtonQuery>(
    graphql`
      query OptionButtonQuery($skuCatalogId: String!) {
        priceComparisons(skuCatalogId: $skuCatalogId) {
          priceComparisons {
            platform
            lowestTotalPrice
          }
        }
      }
    `,
    { skuCatalogId },
    { fetchKey: useFetchKey() },
  );
  // Drops entries without a platform or a price. A price of 0 is dropped too, as it would
  // otherwise win as the lowest.
  const comparisons = (data.priceComparisons?.priceComparisons ?? []).filter(
    (each): each is PlatformPrice => Boolean(each.platform && each.lowestTotalPrice),
  );
  // Our own shop is left out of the calculation only. The modal gets `comparisons`, which still
  // includes it.
  const otherShops = comparisons.filter(({ platform }) => platform !== ownPlatform);
  // `Math.min` without arguments returns `Infinity`, so an empty list must be caught by the length
  // check below before `saving` is shown.
  const lowestPrice = Math.min(...otherShops.map(({ lowestTotalPrice }) => lowestTotalPrice));
  // Positive if we are cheaper: 12,000 elsewhere and 10,000 here give 2,000.
  const saving = lowestPrice - product.optionPrice;
  // Must stay below the hooks, because React needs them to run in the same order on each render.
  if (!otherShops.length || saving <= 0) return null;
  return (
    <View style={styles.row}>
      <View style={styles.pill}>
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={12}
          text={`타사 대비 ${won(saving)} 절약`}
        />
      </View>
      <Touchable hitSlop={8} onPress={() => setIsOpen(true)} style={styles.button}>
        <TextAtom color={ColorPalette.gray60} fontSize={12} text="비교하기 >" />
      </Touchable>
      {isOpen && (
        <PriceComparisonModal
          {...product}
          onClose={() => setIsOpen(false)}
          priceComparisons={comparisons}
          saving={saving}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: 12,
    paddingBottom: 8,
    paddingLeft: 44,
  },
  pill: {
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 20,
    backgroundColor: ColorPalette.ground,
  },
  button: { justifyContent: 'center', minHeight: 32 },
});
