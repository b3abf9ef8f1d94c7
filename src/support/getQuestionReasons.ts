import type { ClaimReason } from '../net/endpoints/claims';
import { buildReasonTree, type ReasonNode } from '../stores/order/buildReasonTree';

/** Needs no further reason, and stands among those of the backend. */
const plainQuestion: ReasonNode = { name: '단순 문의', weight: 3, reasons: [] };

/** What a question to a seller can be about. Without an answer from the backend nobody is asked. */
export const getQuestionReasons = (records: readonly ClaimReason[]): ReasonNode[] =>
  records.length
    ? [plainQuestion, ...buildReasonTree(records).filter(({ name }) => name !== '고객 사유')].sort(
        (a, b) => (b.weight ?? 0) - (a.weight ?? 0),
      )
    : [];

/** The seller has to make up for something. */
export const isProductOrDeliveryProblem = ([main]: readonly ReasonNode[]) =>
  main?.name === '상품 문제' || main?.name === '배송 문제';
