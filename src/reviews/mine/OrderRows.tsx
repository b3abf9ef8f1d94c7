/*
 * Draws the rows for an order without a review and for an order with one. Both put the same
 * product summary on top and differ in what follows: a button that opens the review form, or the
 * review with its edit and delete actions. The first row navigates by itself, while the second
 * leaves its actions to the parent through callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { toKoreanTime } from '../../text/toKoreanTime';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ItemSummaryComponent } from '../../ui/ItemSummaryComponent';
import { TextAtom } from '../../ui/text/TextAtom';
import { ReviewComponent } from '../ReviewComponent';
import { describeReviewReward, openReview } from '../write/openReview';

interface Props {
  order: Order;
  isFrom: string;
}

/**
 * The summary expects a product record, so the order's `itemInfo` is extended with `_id` and a
 * list of images made from its single image.
 */
function OrderSummary({ order, isFrom, imageSize }: Props & { imageSize?: number }) {
  const { itemInfo, preShippingTimeStamp, payedAt } = order;
  const { itemId, itemImageUri, itemTitle } = itemInfo;
  // The shipping preparation time takes precedence over the payment time. The date is the Korean
  // one: '2026-03-02T20:30:00Z' is already 2026-03-03 there. Without either time, the line is left
  // out.
  const orderedAt = preShippingTimeStamp ?? payedAt;
  return (
    <ItemSummaryComponent
      border={false}
      imageSize={imageSize}
      imageUri={itemImageUri}
      isFrom={isFrom}
      itemId={itemId}
      itemInfo={{ ...itemInfo, _id: itemId, mainImageUris: [itemImageUri] }}
      mainText={itemTitle}
      text1={orderedAt && `${toKoreanTime(orderedAt).format('YYYY-MM-DD')} 주문 완료`}
    />
  );
}

/**
 * The button names the reward for a review if the order has one, for example a coupon of 3,000원.
 * Otherwise, it shows the plain request to write a review.
 */
export function OrderToReviewRow({ order, isFrom }: Props) {
  const navigation = useAppNavigation();
  return (
    <View style={styles.row}>
      <OrderSummary isFrom={isFrom} order={order} />
      <View style={styles.button}>
        <BasicButton
          fontWeight="bold"
          height={44}
          onPress={() => openReview(navigation, order)}
          redText
          text={describeReviewReward(order) ?? '구매 후기 작성하기'}
        />
      </View>
    </View>
  );
}

/**
 * The callbacks take no arguments, so the parent has to bind them to the order of this row.
 */
interface WrittenProps extends Props {
  onEdit: () => void;
  onDelete: () => void;
}

/**
 * Without `itemReviewInfo`, the row leaves out the review and shows 0 likes, but both actions stay
 * available.
 */
export const WrittenReviewRow = ({ order, isFrom, onEdit, onDelete }: WrittenProps) => (
  <View style={styles.row}>
    <OrderSummary imageSize={40} isFrom={isFrom} order={order} />
    <View style={styles.review}>
      {order.itemReviewInfo && <ReviewComponent itemReviewInfo={order.itemReviewInfo} />}
      <View style={styles.foot}>
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={13}
          style={styles.helped}
          text={`${order.itemReviewInfo?.likesNumber ?? 0} 명에게 도움이 되었어요.`}
        />
        <Touchable onPress={onEdit} style={styles.action}>
          <TextAtom color={ColorPalette.gray60} fontSize={13} text="수정하기" />
        </Touchable>
        <Touchable onPress={onDelete} style={styles.action}>
          <TextAtom color={ColorPalette.gray60} fontSize={13} text="삭제하기" />
        </Touchable>
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { backgroundColor: ColorPalette.white },
  button: { paddingHorizontal: 16, paddingBottom: 16 },
  review: { paddingHorizontal: 16 },
  foot: { flexDirection: 'row', alignItems: 'center' },
  helped: { flex: 1 },
  action: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 5 },
});
