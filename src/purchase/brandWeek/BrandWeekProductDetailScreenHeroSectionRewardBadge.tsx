/*
 * Renders a fixed row, without props or state, that puts a boxed label before a sentence about a
 * reward.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';

const blue = '#1C8CFF';

/** Extra reward in the farming game for some products of the brand week. */
export const BrandWeekProductDetailScreenHeroSectionRewardBadge = () => (
  <View style={styles.row}>
    <View style={styles.label}>
      <TextAtom color={blue} fontSize={12} fontWeight="bold" text="추가혜택관" />
    </View>
    <TextAtom color={ColorPalette.text} text="표시가 붙은 상품이면, " />
    <TextAtom color={blue} fontWeight="bold" text="고급비료 2개 저금 가능!" />
  </View>
);

/**
 * The label and the two texts are separate flex items, so `flexWrap` can move a whole text to the
 * next line when the row is too narrow.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  label: {
    marginRight: 6,
    paddingVertical: 3,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: '#E3F1FF',
  },
});
