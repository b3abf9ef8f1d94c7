/*
 * Lays out the shared frame for orders in a claim history: a status bar, the product summary, a
 * right-aligned row of small buttons, then whatever children the caller nests. The cards for each
 * status supply texts, actions and the busy state, so the frame itself holds no state and decides
 * nothing about claims. The question button and the date text are separate exports, because
 * callers place them themselves.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { Order, OrderStatus } from '../../net/records/Order';
import { toKoreanTime } from '../../text/toKoreanTime';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { ItemSummaryComponent } from '../../ui/ItemSummaryComponent';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { CancelStatusBar } from '../list/CancelStatusBar';
import { WideButton } from './WideButton';

export interface HistoryCardOrder {
  item: Order;
  /** Passed to the product page as the origin of the visit. */
  isFrom: string;
}

interface Props extends HistoryCardOrder {
  mainText: string;
  isPostalShipping?: boolean;
  /**
   * Texts double as React keys in the row, so the buttons of one card need different texts, and
   * none may equal `detailText`.
   */
  buttons?: [text: string, onPress: () => void][];
  /** `undefined` hides the button that opens the order's details. */
  detailText?: string;
  isBusy?: boolean;
  children?: ReactNode;
}

/** Card of a canceled, returned or delivered order. */
export function HistoryCard({
  item,
  isFrom,
  mainText,
  isPostalShipping,
  buttons = [],
  detailText,
  isBusy = false,
  children,
}: Props) {
  const navigation = useAppNavigation();
  const { _id, itemInfo } = item;
  const openDetail = () => navigation.navigate('OrderDetailScreen', { orderId: _id, item });
  // The details button comes after the caller's own buttons. An empty `detailText` hides it just
  // as `undefined` does. If `buttons` is empty as well, the row isn't rendered at all, so it
  // leaves no gap above the children.
  const all = detailText ? [...buttons, [detailText, openDetail] as const] : buttons;
  return (
    <View style={styles.card}>
      <CancelStatusBar order={item} />
      <ItemSummaryComponent
        border={false}
        imageUri={itemInfo.itemImageUri}
        isFrom={isFrom}
        isPostalShipping={isPostalShipping}
        itemId={itemInfo.itemId}
        itemInfo={itemInfo}
        mainText={mainText}
        text1={itemInfo.itemTitle}
      />
      <View style={styles.ways}>
        {all.length > 0 && (
          <View style={styles.row}>
            {all.map(([text, onPress]) => (
              <BasicButton height={36} key={text} onPress={onPress} small text={text} />
            ))}
          </View>
        )}
        {children}
      </View>
      {isBusy && <FullPageLoading />}
    </View>
  );
}

/** `origin` is an order status. */
export function OrderQuestionButton({ item, origin }: { item: Order; origin: OrderStatus }) {
  // Each button gets the navigation itself, so a caller only has to pass the order.
  const navigation = useAppNavigation();
  return (
    <WideButton
      onPress={() => navigation.navigate('AddOrderQuestionScreen', { origin, orderInfo: item })}
      text="판매자에게 문의하기"
    />
  );
}

/** For example "2024-03-01 주문 완료". */
export const formatOrderDate = ({ preShippingTimeStamp, payedAt }: Order) =>
  `${toKoreanTime(preShippingTimeStamp ?? payedAt).format('YYYY-MM-DD')} 주문 완료`.trim();

const styles = StyleSheet.create({
  card: { backgroundColor: ColorPalette.white },
  ways: { gap: 8, paddingBottom: 16, paddingHorizontal: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8 },
});
