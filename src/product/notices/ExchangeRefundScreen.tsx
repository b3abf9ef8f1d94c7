/*
 * Shows the delivery, exchange and return terms of a product, using the seller's texts from the
 * route params where they exist and default texts where they don't. The seller's fee texts are
 * split into lines first, while the defaults already contain their line breaks. The restrictions
 * are fixed lists. The seller's details come last, if the params allow them.
 */
import { StyleSheet } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { IntermediaryNotice, NoticeLayout, NoticeSection } from './NoticeLayout';
import { SellerRows } from './SellerRows';
import { TitleBodyWithDivider } from './TitleBodyWithDivider';

/**
 * Used as it stands, without `splitLines`, so it needs its own line breaks.
 */
const defaultShippingFeeText =
  '무료배송.\n도서산간 추가배송비\n- 제주 지역: 2,500원\n- 도서산간 지역: 5,000원';
const defaultReturnFeeText =
  '5,000원\n- 단, 고객 변심의 경우에만 발생\n- 도서산간 및 일부 지역 추가비용 발생';

/** Puts each fee on its own line, because sellers may write several fees in one line. */
const splitLines = (text: string, separators: string[]) =>
  separators.reduce((lines, separator) => lines.replaceAll(separator, `\n${separator}`), text);

/**
 * Turns `'a', 'b'` into `- a` and `- b` on two lines, which gives a row one string as its body.
 */
const toBulletList = (...items: string[]) => items.map((item) => `- ${item}`).join('\n');

/**
 * These entries have no dash yet. The screen adds it and puts a blank line between them, because
 * many of them wrap.
 */
const limits = [
  '주문 제작 상품으로 제작이 이미 시작된 경우',
  '포장을 개봉하여 사용하거나 설치하여 상품의 가치가 훼손된 경우 (단, 내용 확인을 위한 포장 개봉은 예외)',
  '시간이 지나거나 사용 또는 일부 소비로 상품의 가치가 현저히 감소한 경우',
  '세트 상품을 일부 사용했거나, 취급 부주의로 구성품이 분실·파손·고장·오염되어 재판매할 수 없는 경우',
  '모니터 해상도 차이로 색상이나 이미지가 실제와 다르다는 이유로 무료 교환/반품을 요청하는 경우',
  '신모델 출시, 부품 가격 변동 등 제조사 사정으로 무료 교환/반품을 요청하는 경우',
];

/**
 * The category is also the React key of its row, so it must be unique.
 */
const limitsByCategory: [category: string, body: string][] = [
  [
    '의류/잡화/수입명품',
    toBulletList('택 제거, 라벨 및 상품 훼손, 구성품 누락으로 상품의 가치가 현저히 감소한 경우'),
  ],
  [
    '계절상품/식품/화장품',
    toBulletList(
      '신선/냉동 식품을 단순 변심으로 반품하는 경우',
      '뷰티 상품 사용 후 트러블(알레르기, 붉은 반점, 가려움, 따가움)이 생긴 경우 진료 확인서 및 소견서를 첨부하면 환불할 수 있으며, 관련 비용은 고객님이 부담하셔야 합니다.',
    ),
  ],
  [
    '전자/가전/설치상품',
    toBulletList(
      '설치 또는 사용하여 재판매가 어려운 경우, 액정이 있는 상품의 전원을 켠 경우',
      '시리얼 넘버 유출로 내장된 소프트웨어의 가치가 감소한 경우 (내비게이션, 시스템 시리얼이 적힌 플레이어)',
      '홀로그램 봉인을 분리, 분실, 훼손하여 재판매할 수 없는 경우 (노트북, 데스크톱 PC 등)',
    ),
  ],
  ['자동차용품', toBulletList('상품을 개봉하여 장착한 후 단순 변심으로 반품하는 경우')],
  ['게임/책', toBulletList('복제가 가능한 상품의 포장을 훼손한 경우')],
];

export function ExchangeRefundScreen() {
  // `hideSellerInfo` wins over `addSellerInfo`: with both set, the seller's section is left out.
  // `sellerInfo` itself may be missing, in which case the rows have empty bodies.
  const { shippingInfo, sellerInfo, addSellerInfo, hideSellerInfo } =
    useRouteParams('ExchangeRefundScreen');
  // The empty object lets the page open without `shippingInfo`. Every field is then undefined and
  // gets its default, as does an empty string, because the checks below test for truthiness.
  // Shipping fees are split at `-` and `·`, return fees at `-` alone. A separator at the very
  // start gets a line break too, so `- A- B` becomes an empty line followed by `- A` and `- B`.
  const { shippingMethod, shippingCompany, shippingFeeInfo, returnFeeInfo } = shippingInfo ?? {};
  return (
    <NoticeLayout title="배송/교환/반품/판매자 안내">
      <NoticeSection title="배송정보">
        <TitleBodyWithDivider body={shippingMethod || '순차배송'} title="배송방법" />
        <TitleBodyWithDivider body={shippingCompany || '변동가능'} title="배송사" />
        <TitleBodyWithDivider
          body={shippingFeeInfo ? splitLines(shippingFeeInfo, ['-', '·']) : defaultShippingFeeText}
          title="배송비"
        />
        <TitleBodyWithDivider
          body={toBulletList(
            '도서산간 지역은 3~5일이 더 걸릴 수 있습니다.',
            '천재지변, 물량 수급 변동 등 예외적인 사유로 배송이 다소 늦어질 수 있는 점 양해 부탁드립니다.',
          )}
          title="배송기간"
        />
      </NoticeSection>
      <NoticeSection title="교환/반품 안내">
        <TitleBodyWithDivider
          body={returnFeeInfo ? splitLines(returnFeeInfo, ['-']) : defaultReturnFeeText}
          title={'교환/반품 비용\n(왕복)'}
        />
        <TitleBodyWithDivider
          body={toBulletList(
            '단순 변심에 의한 교환/반품은 제한 사항이 없는 경우에 한해 상품 수령 후 7일 이내에 할 수 있으며, 왕복 배송비는 고객님이 부담하셔야 합니다.',
            '상품이 표시·광고 내용과 다른 경우 상품 수령 후 3개월 이내, 또는 그 사실을 알았거나 알 수 있었던 날부터 30일 이내에 청약을 철회할 수 있습니다.',
          )}
          title={'교환/반품 신청\n기준일'}
        />
      </NoticeSection>
      <NoticeSection title="교환/반품 제한사항">
        <TextAtom
          color={ColorPalette.gray70}
          lineHeight={20}
          style={styles.paragraph}
          text={limits.map((limit) => `- ${limit}`).join('\n\n')}
        />
      </NoticeSection>
      <NoticeSection title="카테고리별 교환/반품 제한사항">
        {limitsByCategory.map(([category, body]) => (
          <TitleBodyWithDivider body={body} key={category} title={category} />
        ))}
      </NoticeSection>
      {addSellerInfo && !hideSellerInfo && (
        <NoticeSection title="판매자 정보">
          <SellerRows sellerInfo={sellerInfo} />
        </NoticeSection>
      )}
      <IntermediaryNotice />
    </NoticeLayout>
  );
}

/**
 * Matches the horizontal margin of 16 that `TitleBodyWithDivider` gives its rows, since this
 * paragraph stands outside such a row.
 */
const styles = StyleSheet.create({ paragraph: { paddingHorizontal: 16, paddingBottom: 8 } });
