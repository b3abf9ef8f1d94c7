const ORDER_QUESTION_STATUS_LABELS: Record<string, string> = {
  'team-gathering': '팀 모집 중',
  'pre-shipping': '배송 준비 중',
  'canceling-pre-shipping': '취소 요청',
  shipping: '배송중',
  'canceling-shipping': '취소 승인',
  arrived: '배송 완료',
  reviewed: '후기 작성 완료',
  refunding: '반품 요청',
  refunded: '반품 완료',
  'canceled-shipping': '취소완료',
  'canceled-team-gathering': '취소완료',
  'canceled-pre-shipping': '취소완료',
};

export const orderStatusLabel = (status = ''): string =>
  Object.hasOwn(ORDER_QUESTION_STATUS_LABELS, status)
    ? ORDER_QUESTION_STATUS_LABELS[status]!
    : '미확인';
