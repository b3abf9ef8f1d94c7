/*
 * Shows an order as a selectable card: its status and payment date on top, then the picture, the
 * title and the amount paid. Pressing it hands the whole order to `onSelect`, and the parent
 * decides through `isSelected` whether it is marked.
 */
import { StyleSheet, View } from 'react-native';
import type { Order } from '../net/records/Order';
import { getAmountPaid } from '../stores/order/getAmountToPay';
import { toKoreanTime } from '../text/toKoreanTime';
import { won } from '../text/won';
import { ColorPalette } from '../ui/ColorPalette';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import { AddQuestionSelectCard } from './AddQuestionSelectCard';
import { orderStatusLabel } from './orderStatusLabels';

interface Props {
  item: Order;
  isSelected: boolean;
  onSelect: (order: Order) => void;
}

export function OrderQuestionSelectionEntry({ item, isSelected, onSelect }: Props) {
  // An order without `payedAt` shows only its status, with no date beside it.
  const { status, payedAt, itemInfo } = item;
  // Switches the background and the text of the chip together: white on dark gray for an arrived
  // order, gray on light gray for any other status.
  const hasArrived = status === 'arrived';
  // `getAmountPaid` takes a list of orders, so the single order is wrapped in an array to get its
  // own amount.
  return (
    <AddQuestionSelectCard
      appendTop={
        <View style={styles.top}>
          <View style={[styles.chip, hasArrived && styles.arrived]}>
            <TextAtom
              color={hasArrived ? ColorPalette.white : ColorPalette.gray70}
              fontSize={12}
              fontWeight="bold"
              text={orderStatusLabel(status)}
            />
          </View>
          {payedAt && (
            <TextAtom
              color={ColorPalette.gray60}
              fontSize={13}
              text={toKoreanTime(payedAt).format('YYYY.MM.DD')}
            />
          )}
        </View>
      }
      imageUri={resize(itemInfo.itemImageUri, 152)}
      isSelected={isSelected}
      onPress={() => onSelect(item)}
      priceNode={<BlackText fontSize={17} fontWeight="bold" text={won(getAmountPaid([item]))} />}
      title={itemInfo.itemTitle}
    />
  );
}

/**
 * `arrived` overrides only the background of `chip`, and must therefore come after it in the style
 * array.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  chip: {
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 4,
    backgroundColor: ColorPalette.gray10,
  },
  arrived: { backgroundColor: ColorPalette.gray80 },
});
