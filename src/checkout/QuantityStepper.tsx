/*
 * Lets the user change the quantity of one cart item, refusing steps below one or above the lower
 * of the purchase limit and the stock. A press first passes a check for products whose quantity is
 * fixed, then `decrease` or `increase` applies its own bound, and `setQuantity` writes to
 * OrderStore. The component holds no quantity itself: it shows that of the item it receives.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { CouponType } from '../net/records/CouponType';
import type { Order } from '../net/records/Order';
import { announce } from '../platform/announce';
import { alert } from '../platform/dialogs';
import { OrderStore } from '../stores/OrderStore';
import { showToast } from '../stores/user/toast';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';

const defaultPurchaseLimit = 10;

const quantityText = (count: number) => `주문 수량 ${count}개`;

const showNotice = (message: string) => alert('안내', message);

/**
 * If several flags are set, the first match decides the message, and the general
 * `notChangeOrderCount` text is the fallback. Returns undefined if the quantity may change, also
 * when `characteristicItem` is missing.
 */
function fixedQuantityReason({ itemInfo: { characteristicItem } }: Order): string | undefined {
  const { isReviewExperienceItem, isSampleExperienceItem, freeStoreItem, dealType } =
    characteristicItem ?? {};
  if (isReviewExperienceItem || isSampleExperienceItem)
    return '주미보 체험단 상품은 수량을 바꿀 수 없어요';
  if (freeStoreItem) return '주미보 0원 상점 상품은 수량을 바꿀 수 없어요';
  if (dealType === 'firstConversionNudgeDeal') return '첫 구매 매대의 상품은 수량을 바꿀 수 없어요';
  return characteristicItem?.notChangeOrderCount ? '수량을 변경할 수 없는 상품이에요' : undefined;
}

export const QuantityStepper = observer(({ item, index }: { item: Order; index: number }) => {
  const { quantity = 1, itemInfo, selectedOption } = item;
  // Writes by position, so `index` has to be the item's place in the list of OrderStore.
  const setQuantity = (count: number) => {
    OrderStore.setItemQuantityByIndex(count, index);
    announce(quantityText(count));
  };

  const decrease = () => {
    if (quantity <= 1) return;
    const { condition } = OrderStore.selectedCouponOf(item) ?? {};
    // Only the step from 2 to 1 breaks the coupon's condition; 3 to 2 keeps it. The quantity still
    // drops after the notice.
    if (quantity === 2 && condition?.subType === CouponType.MultiPurchaseCoupon) {
      showNotice('1개를 선택하면 2개 이상 구매할 때 사용 가능한 쿠폰을 사용할 수 없어요');
      OrderStore.setSelectedCouponInfo({});
    }
    setQuantity(quantity - 1);
  };
  const increase = () => {
    // A missing, zero or non-numeric limit becomes 10.
    const limit = Number(itemInfo.purchaseLimits) || defaultPurchaseLimit;
    // With a limit of 3 and a stock of 2, the step from 2 is refused because 2 < 2 is false. As 2
    // is below 3, the toast names the stock. If both are equal, it names the limit.
    if (quantity < Math.min(limit, selectedOption?.stockNumber || limit)) setQuantity(quantity + 1);
    else
      showToast(
        quantity >= limit
          ? '1회 주문 가능한 최대 수량입니다.'
          : '현재 재고로 주문 가능한 최대 수량입니다.',
        1000,
      );
  };
  // Wraps both buttons, so a fixed quantity can't be lowered either.
  const ifEditable = (action: () => void) => () => {
    const reason = fixedQuantityReason(item);
    if (reason) showNotice(reason);
    else action();
  };

  return (
    <View style={styles.stepper}>
      <Touchable
        accessibilityLabel="수량 줄이기"
        onPress={ifEditable(decrease)}
        style={styles.target}
      >
        <View style={styles.button}>
          <ImageManager size={12} source="MinusSmall" />
        </View>
      </Touchable>
      <BlackText
        accessibilityLabel={quantityText(quantity)}
        fontSize={16}
        fontWeight="bold"
        style={styles.count}
        text={quantity}
      />
      <Touchable
        accessibilityLabel="수량 늘리기"
        onPress={ifEditable(increase)}
        style={styles.target}
      >
        <View style={styles.button}>
          <ImageManager size={12} source="PlusSmall" />
        </View>
      </Touchable>
    </View>
  );
});

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center', marginRight: -6 },
  target: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  button: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: ColorPalette.ground,
  },
  count: { minWidth: 28, textAlign: 'center' },
});
