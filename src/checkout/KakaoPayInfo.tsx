/*
 * Shows a fixed list of discount terms under a heading. It takes no props and checks nothing
 * itself: `Checkout` shows it for a family deal while the promotion runs.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';

/**
 * Each entry is a paragraph and also its own React key, so no two may be equal. Bullets and
 * indents are part of the text. The dates and numbers are only displayed: editing them doesn't
 * change when the notice appears, which `isInKakaoPayPromotion` decides.
 */
const terms = [
  '• 기간 내 1인당(카카오페이 서비스 가입기준) 1회 할인 적용됩니다.',
  '• 카카오페이머니 결제 기준, 최종 결제 금액에 할인이 적용됩니다.',
  '• 본 이벤트는 매일 00시 선착순 13,000명에게 혜택 제공되며, 선착순 종료 후에는 할인이 적용되지 않습니다.',
  '• 카카오페이 결제창에서 적용가능 할인 선택 후 적용버튼을 눌러야 할인이 적용됩니다.',
  '  ㄴ 이벤트 기간 (5.14-5.27) 내 기존 결제 전체취소 후, 신규 결제 시 할인 적용',
  '  ㄴ 이벤트 기간 (5.14-5.27) 내 기존 결제 부분취소 후, 신규 결제 시 할인 미적용',
  '• 결제 부분 취소(판매자 주문 취소 포함) 시, 구매 허들을 유지하더라도 총 결제금액의 할인금액 비율만큼 할인금액이 차감되며, 최종 결제 금액이 이벤트 참여 조건 금액 미만인 경우 받은 혜택 금액 만큼 환불 금액에서 차감됩니다.',
  '• 할인이 적용된 실 결제 금액은 카카오페이 결제창 하단 결제금액을 꼭 확인해주세요.',
  '• 예산 소진 시, 프로모션 게시 여부와 상관 없이 별도 공지하지 않고 조기 종료 될 수 있습니다.',
  '• 본 프로모션은 제휴 업체 사정으로 변경 또는 중단 될 수 있습니다.',
  '• 문의 : 카카오페이 고객센터 1644-7405, 카카오톡 [카카오페이 고객센터] 상담 채널',
];

/** The terms of KakaoPay's discount. */
export const KakaoPayInfo = () => (
  <View style={styles.notice}>
    <BlackText
      accessibilityRole="header"
      style={styles.title}
      text="카카오페이 결제 할인 혜택 유의사항"
    />
    {terms.map((term) => (
      <BlackText color={ColorPalette.gray60} fontSize={12} key={term} lineHeight={18} text={term} />
    ))}
  </View>
);

/**
 * The thick top border acts as a gap to the section above.
 */
const styles = StyleSheet.create({
  notice: {
    gap: 4,
    padding: 16,
    borderTopWidth: 8,
    borderTopColor: ColorPalette.ground,
    backgroundColor: ColorPalette.white,
  },
  title: { marginBottom: 4 },
});
