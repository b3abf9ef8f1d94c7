/*
 * Lists each option group of the current cart item with the name of its selected option, for users
 * in group `b` of an experiment. Names and positions both come from the cart item in `OrderStore`,
 * so the observer updates the text after a new choice.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { getABV3TestGroup } from '../../stores/experiments/getABV3TestGroup';
import { OrderStore } from '../../stores/OrderStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { useValueWhileFocused } from '../../ui/visibility/useValueWhileFocused';

/** The selected options, which stay visible while the page scrolls. */
export const ProductDetailScreenSelectedOptionFooter = observer(
  function ProductDetailScreenSelectedOptionFooter() {
    // This hook has to stay above the early return: hooks must run in the same order on each
    // render, whatever the test group is.
    const cartItem = useValueWhileFocused(
      () => OrderStore.currentUserOrdersList[OrderStore.currentItemIndex],
    );
    if (getABV3TestGroup({ testName: 'pdpOptionSelectFooter0227' }) !== 'b') return null;
    // Without a cart item or loaded options both lists are empty, and just the heading remains.
    const { optionNames = [], totalOptions = [] } = cartItem?.itemInfo?.optionsInfo ?? {};
    return (
      <View style={styles.footer}>
        <TextAtom color={ColorPalette.gray60} text="옵션" />
        <View style={styles.choices}>
          {totalOptions.map((options, group) => {
            // `selectedOption` is read by group index here and yields a position within that
            // group. A group without a choice shows `-`.
            const position = cartItem?.selectedOption?.[group as 0 | 1];
            const name = position === undefined ? '-' : options[position]?.name;
            return (
              <BlackText
                fontWeight="500"
                key={optionNames[group]}
                numberOfLines={1}
                text={`${optionNames[group]}: ${name}`}
              />
            );
          })}
        </View>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', gap: 12, marginVertical: 8, paddingHorizontal: 16 },
  choices: { flex: 1, gap: 4 },
});
