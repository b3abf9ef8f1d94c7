/*
 * Renders the option groups of a cart item as radio groups, with a harvest banner above them where
 * it applies. The section holds no selection of its own: a press goes through `onPressOption` from
 * `useOptionChoice`, and the checked state is read back from the cart item's `optionIndices`,
 * which the observer follows. The only local state is whether a long last group has been expanded.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { entryPointOf } from '../../navigation/entryPoint';
import type { OptionsInfo, Order } from '../../net/records/Order';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { Divider } from '../../ui/screens/Divider';
import { BlackText } from '../../ui/text/BlackText';
import { UnloadableView } from '../../ui/visibility/UnloadWhenBuried';
import { BigHarvestSaleBanner, HarvestCongratsBanner } from './HarvestBanner';
import { OptionButton } from './OptionButton';
import { useOptionChoice } from './useOptionChoice';

const collapsedOptionCount = 5;

interface Props {
  /** Option ids, joined by "_". */
  defaultOptionId: string;
  currentOrderItem: Order;
  optionsInfo: OptionsInfo;
  /**
   * Looked up by the `_id` of a single option. Without an entry the button gets undefined.
   */
  optionIdsSkuCatalogIdMap?: Record<string, string>;
}

export const ProductDetailOptionSelectSection = observer(function ProductDetailOptionSelectSection({
  defaultOptionId,
  currentOrderItem,
  optionsInfo,
  optionIdsSkuCatalogIdMap,
}: Props) {
  const { onPressOption } = useOptionChoice(defaultOptionId, currentOrderItem, optionsInfo);
  const [isExpanded, setIsExpanded] = useState(false);
  // Runs once per mount, so a remount under a new key uploads the usage again.
  useEffect(() => {
    UserStore.uploadUserUsage('ItemScreenBottomOrderSheet');
  }, []);

  // A new cart item may have no indices yet; the empty default leaves the buttons unchecked
  // instead of failing on the lookups below.
  const { optionIndices = {}, itemInfo } = currentOrderItem;
  const { optionNames, totalOptions } = optionsInfo;
  // More than one option is required because the first one may be hidden below. With a single
  // option, that would leave the first group empty.
  const isHarvest =
    Boolean(itemInfo.characteristicItem?.isGrovioItem) && (totalOptions[0]?.length ?? 0) > 1;
  const isLastHarvest = entryPointOf(itemInfo.enteringComponent).harvest === 'last';
  // Only the last group can collapse, and its buttons get the `withPrice` type. Without groups
  // this is -1, and the fallbacks to 0 below keep the list from collapsing.
  const lastGroup = totalOptions.length - 1;
  // A selected option must not be hidden. With seven options and index 4 selected, five are shown
  // and the button offers 2 more; with index 5, 5 < 5 is false and all seven are shown. No
  // selection counts as index 0.
  const isCollapsed =
    (totalOptions[lastGroup]?.length ?? 0) > collapsedOptionCount &&
    !isExpanded &&
    (optionIndices[lastGroup] ?? 0) < collapsedOptionCount;

  return (
    <UnloadableView style={styles.box}>
      {isHarvest && (
        <>
          {isLastHarvest ? <BigHarvestSaleBanner /> : <HarvestCongratsBanner />}
          <Divider />
        </>
      )}
      {totalOptions.map((options, group) => (
        <View
          accessibilityLabel={optionNames[group]}
          accessibilityRole="radiogroup"
          key={optionNames[group]}
          style={styles.group}
        >
          <BlackText fontSize={15} fontWeight="bold" text={optionNames[group]} />
          <View style={styles.options}>
            {options.map((option, position) =>
              (isHarvest && isLastHarvest && position === 0) ||
              (isCollapsed && group === lastGroup && position >= collapsedOptionCount) ? null : (
                <OptionButton
                  checked={optionIndices[group] === position}
                  firstGroupIndex={group ? optionIndices[0] : undefined}
                  index={position}
                  itemInfo={itemInfo}
                  key={option._id}
                  labelType={isHarvest ? (position ? 'event' : 'basic') : undefined}
                  onPressOption={onPressOption}
                  optionLargeIndex={group}
                  skuCatalogId={optionIdsSkuCatalogIdMap?.[option._id]}
                  totalOption={option}
                  type={group === lastGroup ? 'withPrice' : 'default'}
                />
              ),
            )}
          </View>
        </View>
      ))}
      {isCollapsed && (
        <Touchable onPress={() => setIsExpanded(true)} style={styles.more}>
          <BlackText
            fontWeight="500"
            text={`옵션 더보기 (${totalOptions[lastGroup]!.length - collapsedOptionCount}개)`}
          />
        </Touchable>
      )}
    </UnloadableView>
  );
});

const styles = StyleSheet.create({
  box: {
    gap: 16,
    margin: 16,
    padding: 16,
    borderWidth: 1,
    borderColor: ColorPalette.gray20,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
  },
  group: { gap: 10 },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderRadius: 8,
    backgroundColor: ColorPalette.ground,
  },
});
