import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Order } from '../../net/records/Order';
import { calculateRefund } from '../../stores/order/calculateRefund';
import { ColorPalette } from '../../ui/ColorPalette';
import { OrderPriceDetailComponent } from '../../ui/OrderPriceDetailComponent';
import { GrayText } from '../../ui/text/GrayText';
import { RedText } from '../../ui/text/RedText';
import type { TextAtomProps } from '../../ui/text/TextAtom';

const cancellationLabels = ['취소 접수', '카드사 환불요청'];
const afterShipping = ['취소 접수', '회수 시작', '회수 완료', '카드사 환불요청'];
const returnLabels = ['반품 접수', '회수 시작', '회수 완료', '카드사 환불요청'];
const returnSteps: Record<string, number> = {
  '': 1,
  'refunding-retrieving': 2,
  'refunding-retrieved': 3,
  'refunding-arrived': 3,
};

/** Returns the steps of a cancellation or return, and how many are completed. */
function stepsOf({ status, cancelInfo, refundInfo }: Order): [string[], number] | undefined {
  switch (status) {
    case 'canceled-team-gathering':
    case 'canceled-pre-shipping':
      return [cancellationLabels, 2];
    case 'canceling-pre-shipping':
      return [cancellationLabels, cancelInfo?.cancelApprovedAt ? 2 : 1];
    case 'canceling-shipping':
      return [afterShipping, cancelInfo?.level ? (cancelInfo.level === 6 ? 3 : 2) : 1];
    case 'canceled-shipping':
      return [afterShipping, 4];
    case 'refunding': {
      const completedCount = returnSteps[refundInfo?.refundStatus ?? ''];
      return completedCount ? [returnLabels, completedCount] : undefined;
    }
    case 'refunded':
      return [returnLabels, 4];
    default:
      return undefined;
  }
}

/** Shows the progress of a cancellation or return. */
export function CancelStatusBar({
  order,
  isDetailScreen = false,
  fontSize = 14,
  fontWeight,
  containerStyle,
}: {
  order: Order;
  isDetailScreen?: boolean;
  fontSize?: number;
  fontWeight?: TextAtomProps['fontWeight'];
  containerStyle?: StyleProp<ViewStyle>;
}) {
  const steps = stepsOf(order);
  if (!steps) return null;
  const [labels, completedCount] = steps;
  const { paid, alreadyRefunded, fee, refund } = calculateRefund(order);
  return (
    <View style={[styles.bar, containerStyle]}>
      <View style={styles.steps}>
        {labels.map((label, index) => {
          const Text = index < completedCount ? RedText : GrayText;
          return (
            <View key={label} style={styles.steps}>
              {index > 0 && <StatusDots checked={index < completedCount} />}
              <Text fontSize={fontSize} fontWeight={fontWeight} text={label} />
            </View>
          );
        })}
      </View>
      {isDetailScreen && order.paymentInfo?.paymentMethodType === 'nice-pay' && (
        <GrayText dark text="브루멜 환불 소요 기간: 3영업일 이내" />
      )}
      {isDetailScreen && (
        <View>
          <OrderPriceDetailComponent price={paid} text="상품 결제 금액" />
          <OrderPriceDetailComponent price={fee} text="반품 및 배송비" />
          {alreadyRefunded > 0 && (
            <OrderPriceDetailComponent price={alreadyRefunded} text="이미 페이백 받은 금액" />
          )}
          <OrderPriceDetailComponent black price={refund} text="환불 금액" />
        </View>
      )}
    </View>
  );
}

const StatusDots = ({ checked }: { checked: boolean }) => (
  <View
    style={[styles.dash, { backgroundColor: checked ? ColorPalette.red : ColorPalette.border }]}
  />
);

const styles = StyleSheet.create({
  bar: { gap: 12, padding: 16, backgroundColor: ColorPalette.white },
  steps: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  dash: { width: 8, height: 1, marginHorizontal: 6, borderRadius: 1 },
});
