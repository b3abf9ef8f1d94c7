/*
 * Shows a sheet that explains in three numbered steps how a seller's coupon is earned and used,
 * with a note on its limits. It keeps no state: the parent holds the visibility, and closing the
 * sheet reports false to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { Sheet } from '../ui/modals/Sheet';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * The position gives the number shown, so index 0 appears as 1. Each text is also the React key,
 * so two steps must not have the same text.
 */
const steps = [
  '쿠폰을 제공한 판매자의 상품을 구매해요',
  '구매 시 판매자 쿠폰이 즉시 발급돼요',
  '판매자 페이지에서 해당 쿠폰으로\n상품을 저렴하게 구매해요',
];

interface Props {
  modalVisible: boolean;
  /**
   * Called here only with false, when the sheet closes.
   */
  setModalVisible: (isVisible: boolean) => void;
}

export const CouponSellerExplainModal = ({ modalVisible, setModalVisible }: Props) => (
  <Sheet
    borderRadius={10}
    hasCloseButton
    name="판매자 쿠폰 안내"
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
  >
    <View style={styles.content}>
      <ImageManager source="SellerCoupon" style={styles.coupon} />
      <Heading fontSize={20} text="판매자 쿠폰은 어떻게 쓰나요?" />
      <View style={styles.steps}>
        {steps.map((step, index) => (
          <View key={step} style={styles.step}>
            <View style={styles.number}>
              <BlackText fontSize={18} fontWeight="bold" text={index + 1} />
            </View>
            <BlackText
              fontSize={16}
              fontWeight="bold"
              lineHeight={22}
              style={styles.text}
              text={step}
            />
          </View>
        ))}
      </View>
      <TextAtom
        color={ColorPalette.slate}
        fontSize={13}
        lineHeight={19}
        style={styles.note}
        text={
          '판매자 쿠폰은 동일 판매자의 상품에만 적용됩니다.\n쿠폰 발급 이후 반복적으로 구매를 취소하는 경우,\n쿠폰 발급 대상에서 영구 제외될 수 있습니다.'
        }
      />
    </View>
  </Sheet>
);

/**
 * The radius of 15 is half of the 30 by 30 box, which makes the number a circle. `flex: 1` lets a
 * long step wrap beside its number instead of pushing past the row.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 18, padding: 20, paddingBottom: 32 },
  coupon: { width: 264, height: 94 },
  steps: {
    alignSelf: 'stretch',
    gap: 16,
    padding: 20,
    borderRadius: 20,
    backgroundColor: ColorPalette.panel,
  },
  step: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  number: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: '#E2E2E7',
  },
  text: { flex: 1 },
  note: { textAlign: 'center' },
});
