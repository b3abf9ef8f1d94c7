/*
 * Tests how the backend's claim reasons become the sorted choices for a question, and which of
 * those choices count as a problem with the product or the delivery.
 */
import type { ClaimReason } from '../net/endpoints/claims';
import { getQuestionReasons, isProductOrDeliveryProblem } from './getQuestionReasons';

/**
 * The description doubles as the `id`, so a child can name its parent by its text.
 */
const reason = (description: string, vector_weight?: number, more: Partial<ClaimReason> = {}) => ({
  id: description,
  parent_id: null,
  is_active: true,
  description,
  vector_weight,
  ...more,
});

test('sorts the reasons by weight', () => {
  const reasons = getQuestionReasons([
    reason('단순 변심', 1),
    reason('고객 사유', 9),
    reason('상품 문제', 4),
    reason('배송 문제', 3),
    reason('지난 사유', 5, { is_active: false }),
    reason('파손', undefined, { parent_id: '상품 문제' }),
  ]);
  // '고객 사유' is left out despite the highest weight, and so is the inactive reason. '단순 문의' and '배송
  // 문제' both weigh 3; the added reason comes first because the sort is stable.
  expect(reasons.map(({ name }) => name)).toEqual([
    '상품 문제',
    '단순 문의',
    '배송 문제',
    '단순 변심',
  ]);
  expect(reasons[0]!.reasons.map(({ name }) => name)).toEqual(['파손']);
  // Without any records, the app doesn't offer its own reason alone either.
  expect(getQuestionReasons([])).toEqual([]);
});

test('recognizes product and delivery problems', () => {
  const isProblem = (name: string) => isProductOrDeliveryProblem([{ name, reasons: [] }]);
  expect(isProblem('상품 문제')).toBe(true);
  expect(isProblem('배송 문제')).toBe(true);
  expect(isProblem('단순 문의')).toBe(false);
});
