/** Text message to the seller about a review with one or two stars. */
export function createLowScoreSellerMessage(
  itemTitle: string,
  ratingScore: number,
  text: string,
): string {
  const details = text && `\n\n리뷰 상세: ${text.slice(0, 60)}...`;
  return [
    `[주미보] '${itemTitle}' 상품에 ${ratingScore}점 리뷰가 달렸습니다.${details}  `,
    " '주미보 앱 아이템 페이지' 혹은 '파트너센터 > 고객 관리 > 리뷰 확인 페이지'에서 상세리뷰 확인이 가능합니다. ",
    ' -------------------- \n해당 문자는 내 상품에 1점 혹은 2점 리뷰가 생길 경우 발송해드리는 문자입니다. 상품에 낮은 리뷰가 많이 쌓일 경우 상품 노출도 조정 혹은 판매중지 조치를 취하고 있으니 상품 배송/품질/문의 관리에 신경써주세요! ',
  ].join('\n\n');
}
