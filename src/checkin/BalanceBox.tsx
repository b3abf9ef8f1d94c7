/*
 * Shows the user's point balance next to a picture, with the expected cashback from pending orders
 * below it. The balance, the failure flag and the `load` function come from the caller, while the
 * pending sum is calculated here on each render. The sum is therefore visible even while the
 * balance is loading or has failed to load.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { cashbackOf, getPendingCashbackOrders } from '../stores/order/cashback';
import { withCommas } from '../text/withCommas';
import { won } from '../text/won';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import type { Balance } from './useBalance';

/**
 * A known balance comes first, so it stays visible if `hasFailed` is also set. The check is
 * against undefined, so a balance of 0 shows as "0 P" and not as loading. Without a balance, the
 * box offers a retry after a failure and a spinner otherwise.
 */
export const BalanceBox = observer(function BalanceBox({ points, hasFailed, load }: Balance) {
  // On a window 390 wide the picture is 390 / 3 - 20 = 110 wide and about 79 high.
  const width = useZumivoWindowDimensions().width / 3 - 20;
  // Starts at 0, so without pending orders the sum is 0 and the line below the balance is left
  // out.
  const pendingPoints = getPendingCashbackOrders().reduce(
    (sum, order) => sum + cashbackOf(order),
    0,
  );
  return (
    <View style={styles.row}>
      <ImageManager source="Cashback" style={{ width, height: width / 1.4 }} />
      <View style={styles.box}>
        <BlackText fontSize={16} fontWeight="bold" text="보유한 뮤렌" />
        {points !== undefined ? (
          <BlackText fontSize={32} fontWeight="bold" text={`${withCommas(points)} P`} />
        ) : hasFailed ? (
          <Touchable onPress={load} style={styles.retry}>
            <TextAtom color={ColorPalette.gray60} text="불러오지 못했어요." />
            <TextAtom color={ColorPalette.gray90} fontWeight="600" text="다시 시도" />
          </Touchable>
        ) : (
          <ActivityIndicator
            accessibilityLabel="불러오는 중"
            color={ColorPalette.red}
            style={styles.waiting}
          />
        )}
        {pendingPoints > 0 && (
          <TextAtom color={ColorPalette.gray60} text={`(예정 환급액: + ${won(pendingPoints)})`} />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  box: {
    flex: 1,
    gap: 6,
    padding: 14,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 10,
  },
  retry: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, minHeight: 44 },
  waiting: { alignSelf: 'flex-start', minHeight: 38 },
});
