/*
 * Builds the list of refund reasons that fits a product's category. The reasons come from the
 * backend records when these yield a tree, and otherwise from a built-in tree of the same node
 * type. Both sources then pass through the same filters and the same sort, so categories and
 * weights decide what is offered and in which order, wherever the nodes came from.
 */
import type { ClaimReason } from '../../net/endpoints/claims';
import { buildReasonTree, type ReasonNode } from '../../stores/order/buildReasonTree';

const createReason = (name: string, more: Partial<ReasonNode> = {}): ReasonNode => ({
  name,
  reasons: [],
  ...more,
});
const createTextReason = (name: string, notice: string) =>
  createReason(name, { notice, needsText: true });

const freshFoodCategories = [3];
/**
 * Together with the fresh food list this covers 0 to 15 without overlap, so a default node applies
 * to one group or the other. An id outside that range matches no default reason.
 */
const otherCategories = [0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15];

const DEFAULT_REFUND_REASONS: ReasonNode[] = [
  createReason('상품 문제', {
    categories: otherCategories,
    weight: 3,
    reasons: [
      createTextReason(
        '상품의 구성품/부속품이 들어있지 않음',
        '누락된 구성품/부속품을 입력해주세요.',
      ),
      createTextReason('상품이 설명과 다름', '상품 설명과 다른 부분을 입력해주세요.'),
      createTextReason('상품이 파손되어 배송됨', '파손된 부분을 입력해주세요.'),
      createTextReason('상품의 결함/기능에 이상이 있음', '오동작되는 부분을 입력해주세요.'),
      createTextReason('판매자로부터 품절 안내 받음', '상세 내용을 작성해 주세요.'),
    ],
  }),
  createReason('단순 변심', {
    categories: otherCategories,
    weight: 1,
    reasons: [
      createReason('상품이 마음에 들지 않음', {
        reasons: ['품질 불만', '필요 없어짐', '그 외 문제'].map((name) => createReason(name)),
      }),
      createReason('더 저렴한 상품을 발견함', {
        reasons: [
          ...['쿠팡', '네이버', 'G마켓', '11번가', 'SSG닷컴'].map((competitor) =>
            createReason(`${competitor}에 더 저렴한 상품이 있음`),
          ),
          createReason('그 외 사이트에 더 저렴한 상품이 있음', { needsText: true }),
        ],
      }),
    ],
  }),
  createReason('배송 문제', {
    categories: otherCategories,
    weight: 2,
    reasons: [
      createTextReason('다른 상품이 배송됨', '대신 배송 온 상품을 입력해주세요.'),
      createReason('상품이 늦게 배송됨'),
    ],
  }),
  createReason('상품 문제', {
    categories: freshFoodCategories,
    weight: 2,
    reasons: [
      '변질/짓무름/냄새',
      '얼었음/녹았음(온도문제)',
      '상품이 파손됨',
      '상품이 설명과 다름',
    ].map((name) => createReason(name)),
  }),
  createReason('배송 문제', {
    categories: freshFoodCategories,
    weight: 1,
    reasons: [
      createTextReason('다른 상품이 배송됨', '대신 배송 온 상품을 입력해주세요.'),
      createTextReason('기타', '상세 사유를 입력해주세요.'),
    ],
  }),
];

/** Whether the category is fresh food, which can't be returned for a change of mind. */
export const isFreshFood = (mediumCategoryId = 0) =>
  mediumCategoryId >= 1871 && mediumCategoryId <= 1876;

export function getRefundReasons(
  records: readonly ClaimReason[] | undefined,
  { largeCategoryId = 0, mediumCategoryId = 0 },
): ReasonNode[] {
  // Missing records count as an empty list, which leads to the defaults. The choice is made before
  // the filters run: if the backend has reasons but none for this category, the result is empty
  // and the defaults don't step in.
  const backendReasons = buildReasonTree(records ?? []);
  // A node without categories is dropped. The filters return a new array, so the in-place sort
  // can't reorder the shared defaults. Higher weights come first: for category 0 the defaults give
  // 3, 2, 1, which is product problem, delivery problem, change of mind.
  return (backendReasons.length ? backendReasons : DEFAULT_REFUND_REASONS)
    .filter(({ categories }) => categories?.includes(largeCategoryId))
    .filter(({ name }) => !isFreshFood(mediumCategoryId) || name !== '고객 사유')
    .sort((a, b) => (b.weight ?? 0) - (a.weight ?? 0));
}
