import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Order } from '../../net/records/Order';
import { calculateRefund } from '../../stores/order/calculateRefund';
import { FullWidthButton } from '../../ui/buttons/FullWidthButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { KeyboardAvoider } from '../../ui/inputs/KeyboardAvoider';
import { RoundCheckbox } from '../../ui/inputs/RoundCheckbox';
import { TextArea } from '../../ui/inputs/TextArea';
import { OrderPriceDetailComponent } from '../../ui/OrderPriceDetailComponent';
import { BasicHeader, unsavedChangesText } from '../../ui/screens/BasicHeader';
import { BottomBar } from '../../ui/screens/BottomBar';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';

export const fixedRefundInfo = { refundSolution: '반품 후 환불', refundMethod: '문 앞' };

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Heading fontSize={17} text={title} />
    {children}
  </View>
);

const FixedChoice = ({ text }: { text: string }) => (
  <View style={styles.row}>
    <RoundCheckbox checked size={20} />
    <BlackText fontSize={15} text={text} />
  </View>
);

export interface ClaimProps {
  order: Order;
  /** Called if the refund has changed since the form was opened. */
  onRefundChanged: (order: Order) => void;
}

interface Props {
  title: string;
  question: string;
  children: ReactNode;
  detail: string;
  onChangeDetail: (text: string) => void;
  hasPhotos?: boolean;
  solution: string;
  order: Order;
  /** Decides who pays for the return shipping. */
  reason: string;
  isBusy: boolean;
  onSubmit: () => void;
}

export function ClaimForm({
  title,
  question,
  children,
  detail,
  onChangeDetail,
  hasPhotos = false,
  solution,
  order,
  reason,
  isBusy,
  onSubmit,
}: Props) {
  const { paid, alreadyRefunded, fee, refund } = calculateRefund(order, reason);
  return (
    <View style={styles.screen}>
      <BasicHeader
        border
        confirmMessage={unsavedChangesText}
        confirmTitle={detail || hasPhotos ? '작성 중인 신청이 있어요' : ''}
        title={title}
      />
      <KeyboardAvoider style={styles.body}>
        <ScreenScrollView
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
        >
          <Section title={question}>
            {children}
            <TextArea
              accessibilityLabel="상세 내용"
              maxLength={2000}
              onChangeText={onChangeDetail}
              placeholder="상세 내용을 작성해 주세요."
              style={styles.detail}
              value={detail}
            />
          </Section>
          <Section title="어떤 해결 방법을 원하시나요?">
            <FixedChoice text={solution} />
          </Section>
          <Section title="어떻게 회수하시겠어요?">
            <FixedChoice text={fixedRefundInfo.refundMethod} />
          </Section>
          <Section title="교환 및 반품 비용">
            <View>
              <OrderPriceDetailComponent price={paid} text="상품 결제 금액" />
              <OrderPriceDetailComponent price={-fee} text="반품 및 배송비" />
              {alreadyRefunded > 0 && (
                <OrderPriceDetailComponent
                  price={-alreadyRefunded}
                  text="팀구매 공유로 이미 페이백 받은 금액"
                />
              )}
              <OrderPriceDetailComponent fontSize={16} price={refund} red text="환불 금액" />
            </View>
          </Section>
        </ScreenScrollView>
        <BottomBar>
          <View style={styles.foot}>
            <FullWidthButton bold onPress={onSubmit} red text="신청 완료" />
          </View>
        </BottomBar>
        {isBusy && <FullPageLoading />}
      </KeyboardAvoider>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  body: { flex: 1 },
  content: { gap: 8, paddingBottom: 24 },
  section: { gap: 10, padding: 16, backgroundColor: ColorPalette.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  detail: { minHeight: 80 },
  foot: { paddingVertical: 10, backgroundColor: ColorPalette.white },
});
