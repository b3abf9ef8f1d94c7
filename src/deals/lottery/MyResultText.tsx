/*
 * Turns an order and the result of its lottery into the message for this user. The first draws
 * have their own texts. For the others, `lotteryResult` picks the winner, the loser or the coupon
 * message, and the announcement date decides between the wording of the old and the new rules.
 * Product and shipping texts come from the list of known draws where possible, and otherwise from
 * the backend's result.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CouponComponent } from '../../coupons/CouponComponent';
import type { LotteryItemResult } from '../../net/endpoints/orders';
import type { Order } from '../../net/records/Order';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { toKoreanTime } from '../../text/toKoreanTime';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { RedText } from '../../ui/text/RedText';
import { findDraw, hasNewLotteryRules } from './lotteryDraws';

const Line = ({ text, isBold = false }: { text: string; isBold?: boolean }) => (
  <BlackText
    fontSize={17}
    fontWeight={isBold ? 'bold' : 'normal'}
    lineHeight={25}
    style={styles.centred}
    text={text}
  />
);
const Note = ({ text }: { text: string }) => (
  <GrayText dark lineHeight={21} style={styles.centred} text={text} />
);
const RedNote = ({ text }: { text: string }) => (
  <RedText color="#D93A32" lineHeight={21} style={styles.centred} text={text} />
);
const Box = ({ children }: { children: ReactNode }) => <View style={styles.box}>{children}</View>;

/**
 * Gives a month and a day without a year, such as "05월 04일" for 2026-05-04T09:00:00Z.
 */
const formatDay = (at: string) => toKoreanTime(at).format('MM월 DD일');

interface WinnerProps {
  hasNewRules: boolean;
  product: string;
  shipping: string;
}

/**
 * `shipping` is a range of days that gets its sentence ending here. An empty range leaves out that
 * sentence.
 */
const LotteryWinnerComponent = ({ hasNewRules, product, shipping }: WinnerProps) => (
  <Box>
    <Line isBold text="축하합니다!" />
    <ImageManager source="LotteryWinner" style={{ width: 160, height: 112 }} />
    <Line isBold text={product} />
    <Line text={hasNewRules ? '팀구매 당첨' : '100원 팀구매 당첨'} />
    {shipping && <Note text={`${shipping}에 순차적으로 발송됩니다.`} />}
    <Note text="배송 정보는 내 정보 > 내 주문 현황에서 확인할 수 있어요." />
  </Box>
);

/**
 * Under the old rules the message also announces the collective cancellation and refund, which the
 * new rules leave out.
 */
const LotteryFailerComponent = ({ hasNewRules }: Pick<WinnerProps, 'hasNewRules'>) => {
  const resultText = (
    <>
      <Line text="아쉽게도 상품 당첨이 안됐어요.😭" />
      <Line text="다음 기회에 다시 도전해요." />
    </>
  );
  if (hasNewRules) return <Box>{resultText}</Box>;
  return (
    <View style={styles.lines}>
      {resultText}
      <RedNote text="주문 취소를 안 하신 고객님들도" />
      <RedNote text="자정 전에 일괄 취소 및 환불해 드려요." />
    </View>
  );
};

interface CouponProps extends Pick<WinnerProps, 'hasNewRules'> {
  coupon?: UserCoupon;
}

/**
 * Under the old rules the text promises a coupon within 24 hours even though none is attached.
 * Under the new rules the coupon lines wait until `coupon` exists, so while the request runs, or
 * after it fails, the user just reads that the draw was lost.
 */
const LotteryCouponComponent = ({ hasNewRules, coupon }: CouponProps) => (
  <View style={styles.lines}>
    <Box>
      <Line text="😭" />
      <Line text="아쉽게 당첨이 안됐어요" />
      <Line text="다음 기회에 다시 도전해주세요." />
      {(!hasNewRules || coupon) && (
        <>
          <Line isBold text="하지만, 추가 진행한" />
          <Line isBold text="쿠폰 추첨에 당첨되었어요!" />
        </>
      )}
      {!hasNewRules && (
        <>
          <Note text="쿠폰은 발표 후 24시간 이내에 보내드려요." />
          <Note text="환불 신청을 따로 안 하신 분들도" />
          <Note text="발표 후 24시간 이내에 일괄 환불 해드려요." />
        </>
      )}
    </Box>
    {coupon && <CouponComponent border item={coupon} />}
  </View>
);

interface Props {
  order: Order;
  result: LotteryItemResult;
}

export function MyResultText({ order, result }: Props) {
  const { lotteryResult, receivedCouponInfo, itemInfo } = order;
  // The `shipping` text of a first draw is a full sentence, while that of a later draw is a range
  // such as "28일(화)~1월 4일(화)". The two can't be swapped between the branches below.
  const knownDraw = findDraw(itemInfo.itemId);
  // A result without an announcement date counts as one under the old rules.
  const hasNewRules = hasNewLotteryRules(result.lotteryAnnounceAt);
  const hasWon = lotteryResult === 'item';

  // This branch must come first, because it covers both outcomes of the first draws. Here "failed"
  // and an empty result get the same coupon text.
  if (knownDraw?.isFirst)
    return hasWon ? (
      <View style={styles.lines}>
        <Line text="🎉 축하드려요. 🎉" />
        <Line text={knownDraw.product} />
        <Line text="당첨 됐어요!" />
        <Note text={knownDraw.shipping} />
        <Note text="배송은 영업일 기준 최대 3일 걸려요." />
      </View>
    ) : (
      <View style={styles.lines}>
        <Line text="아쉽게도 상품 당첨이 안됐어요." />
        <Line text="하지만, 추가 추첨을 통해" />
        <Line text="1,000원 쿠폰에 당첨 됐어요! 🎉" />
        <RedNote text="주문 취소를 안 하신 고객님들도" />
        <RedNote text="20일(월요일) 자정 전에 일괄 취소 및 환불해 드려요." />
        <Note text="카드사에 따라 영업일 1~3일이 소요돼요." />
        <Note text="쿠폰은 12시간 이내에 보내드려요." />
      </View>
    );
  if (hasWon) {
    const { shippingStartsAt: startsAt, shippingEndsAt: endsAt } = result;
    // Both ends are required. If either date is missing, the range is empty, not half open.
    const shippingDays = startsAt && endsAt ? `${formatDay(startsAt)}~${formatDay(endsAt)}` : '';
    return (
      <LotteryWinnerComponent
        hasNewRules={hasNewRules}
        product={knownDraw?.product ?? result.itemText ?? ''}
        shipping={knownDraw?.shipping ?? shippingDays}
      />
    );
  }
  if (lotteryResult === 'failed') return <LotteryFailerComponent hasNewRules={hasNewRules} />;
  // Reached for a missing or empty `lotteryResult`, and also for a value other than "item" and
  // "failed".
  return <LotteryCouponComponent coupon={receivedCouponInfo} hasNewRules={hasNewRules} />;
}

const styles = StyleSheet.create({
  lines: { alignItems: 'center', gap: 4 },
  centred: { textAlign: 'center' },
  box: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 4,
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 20,
    borderWidth: 1,
    borderColor: ColorPalette.red,
    borderRadius: 12,
  },
});
