import type { ClaimReason } from '../net/endpoints/claims';
import { buildReasonTree, type ReasonNode } from '../stores/order/buildReasonTree';

/** The app adds this reason to the backend's reasons. */
const plainQuestion: ReasonNode = { name: '단순 문의', weight: 3, reasons: [] };

export const getQuestionReasons = (records: readonly ClaimReason[]): ReasonNode[] =>
  records.length
    ? [plainQuestion, ...buildReasonTree(records).filter(({ name }) => name !== '고객 사유')].sort(
        (a, b) => (b.weight ?? 0) - (a.weight ?? 0),
      )
    : [];

/**
 * Returns whether the question is about a problem with the product or the delivery. Such a question is sent as a claim.
 */
export const isProductOrDeliveryProblem = ([main]: readonly ReasonNode[]) =>
  main?.name === '상품 문제' || main?.name === '배송 문제';
