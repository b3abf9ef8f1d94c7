/*
 * Lists coupons in a scrollable area of limited height, with the look of each row left to the
 * caller.
 */
import type { ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { UserCoupon } from '../net/records/UserCoupon';

interface Props {
  coupons: readonly UserCoupon[];
  renderCoupon: (coupon: UserCoupon) => ReactElement;
  /**
   * Shown in place of the rows if `coupons` is empty.
   */
  empty?: ReactElement;
}

const Gap = () => <View style={styles.gap} />;

/** Renders only a few rows at a time, because some users have hundreds of coupons. */
export const CouponRows = ({ coupons, renderCoupon, empty }: Props) => (
  <FlatList
    data={coupons}
    ItemSeparatorComponent={Gap}
    initialNumToRender={5}
    keyExtractor={({ _id }) => _id}
    ListEmptyComponent={empty}
    renderItem={({ item }) => renderCoupon(item)}
    style={styles.list}
    windowSize={5}
  />
);

/**
 * A short list takes only the height of its rows. A longer one scrolls at 300, where a
 * `windowSize` of 5 keeps about 1,500 of row height rendered.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1, maxHeight: 300 },
  gap: { height: 10 },
});
