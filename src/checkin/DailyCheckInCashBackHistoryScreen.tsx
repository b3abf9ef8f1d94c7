/*
 * Shows the point balance above two tabs: cash back, both expected and received, and coupons
 * exchanged for points. Three lists are loaded through hooks, and the chosen tab decides which of
 * them supply the rows. The cash-back tab joins two separately paged lists, so the code also picks
 * which one the footer describes and which one loads more at the end.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { hasPendingCashback } from '../stores/order/cashback';
import { type Choice, ChoiceButton } from '../ui/buttons/ChoiceButton';
import { ColorPalette } from '../ui/ColorPalette';
import { ListStateView } from '../ui/lists/ListStateView';
import { listStatePropsOf } from '../ui/lists/PagedList';
import { useOwnOrders } from '../ui/lists/useOwnOrders';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BalanceBox } from './BalanceBox';
import { CashbackGuide } from './CashbackGuide';
import {
  CouponExchangeRow,
  EarnedCashbackRow,
  PendingCashbackRow,
} from './CashbackHistoryComponent';
import { useBalance } from './useBalance';
import { useCheckInRewardHistory } from './useCheckInRewardHistory';

const TabBarComponent = (choice: Choice) => (
  <ChoiceButton
    {...choice}
    selectedStyle={styles.selected}
    fontSize={15}
    role="tab"
    style={styles.tab}
  />
);

/**
 * The position is the value: 0, the cash-back tab, is falsy, and the code below tests `tab` as a
 * boolean. Reordering or adding tabs would break those tests.
 */
const tabs = ['캐시백 적립 내역', '쿠폰 교환 내역'];

export const DailyCheckInCashBackHistoryScreen = observer(
  function DailyCheckInCashBackHistoryScreen() {
    const [tab, setTab] = useState(0);
    // All three lists are requested from hooks at the top, whatever the tab, because hooks can't
    // be called conditionally.
    const cashbacks = useCheckInRewardHistory('cashbackLog', BackendApis.getCashbackHistory);
    const coupons = useCheckInRewardHistory('receivedCoupons', BackendApis.getCheckInCouponHistory);
    const orders = useOwnOrders(hasPendingCashback);
    const balance = useBalance();

    // Rows are ready-made elements, since the tabs need different components. Expected cash back
    // comes before received cash back. A list that hasn't loaded has no items and adds no rows.
    const rows: ReactNode[] = tab
      ? (coupons.items ?? []).map((entry) => <CouponExchangeRow {...entry} />)
      : [
          ...(orders.items ?? []).map((order) => <PendingCashbackRow order={order} />),
          ...(cashbacks.items ?? []).map((entry) => <EarnedCashbackRow {...entry} />),
        ];
    // Finds the first list that hasn't reached its end, be it cash back or orders. Cash back is
    // checked first, so scrolling loads all its pages before more orders.
    const pendingOrders = [cashbacks, orders].find(({ state }) => state !== 'end');
    // When both have ended, cash back stands in, so the footer still has a state to show.
    const history = tab ? coupons : (pendingOrders ?? cashbacks);
    // True once both lists have ended without a row. While one is loading or has failed, the
    // footer shows that state and not the guide.
    const isWithoutCashback = !tab && !rows.length && !pendingOrders;
    // Keys combine the tab and the index, so row 0 is "0 0" on one tab and "1 0" on the other, and
    // React doesn't reuse a row across tabs.
    return (
      <View style={styles.screen}>
        <BasicHeader title="캐시백 적립 내역" />
        <FlatList
          data={rows}
          ItemSeparatorComponent={Gap}
          keyExtractor={(_row, index) => `${tab} ${index}`}
          ListFooterComponent={
            isWithoutCashback ? (
              <CashbackGuide />
            ) : (
              <ListStateView
                {...listStatePropsOf(history)}
                count={rows.length}
                emptyText={
                  '쿠폰 교환 기록이 없어요.\n포인트를 쿠폰으로 바꿔서 저렴하게 쇼핑해보세요!'
                }
              />
            )
          }
          ListHeaderComponent={
            <>
              <BalanceBox {...balance} />
              <View accessibilityRole="tablist" style={styles.tabs}>
                {tabs.map((text, index) => (
                  <TabBarComponent
                    isSelected={index === tab}
                    key={text}
                    onPress={() => setTab(index)}
                    text={text}
                  />
                ))}
              </View>
            </>
          }
          onEndReached={history.loadMore}
          renderItem={({ item }) => <>{item}</>}
        />
      </View>
    );
  },
);

const Gap = () => <View style={styles.gap} />;

/**
 * The selected tab's border is thicker and red. It replaces the grey line that the other tab
 * keeps.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderBottomWidth: 1,
    borderColor: ColorPalette.line,
  },
  selected: { borderBottomWidth: 2, borderColor: ColorPalette.red },
  gap: { height: 8, backgroundColor: ColorPalette.ground },
});
