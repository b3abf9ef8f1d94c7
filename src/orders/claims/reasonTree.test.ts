/*
 * Checks how `getRefundReasons` builds groups of reasons for a product category from the backend's
 * flat records, and which defaults it uses without them.
 */
import { getRefundReasons } from './reasonTree';

const names = (largeCategoryId: number, records?: Parameters<typeof getRefundReasons>[0]) =>
  getRefundReasons(records, { largeCategoryId }).map(({ name }) => name);

test.each([
  ['clothes', 0, ['상품 문제', '배송 문제', '단순 변심']],
  ['food', 3, ['상품 문제', '배송 문제']],
])(
  'returns the matching default reasons for %s if the backend has none',
  (_label, id, expected) => {
    expect(names(id)).toEqual(expected);
  },
);

test('returns no default reasons for an unknown category', () => {
  expect(names(99)).toEqual([]);
});

test("returns the backend's active reasons for the category, sorted by weight", () => {
  const reason = (id: string, parent_id: string | null, description: string, more = {}) => ({
    id,
    parent_id,
    description,
    is_active: true,
    visible_category_ids: [0],
    ...more,
  });
  // Records without a parent become the groups, and `11` and `21` belong to `1` and `2`. Weight 2
  // comes before weight 1, `3` has no weight and comes last, and the inactive `4` is left out.
  const records = [
    reason('1', null, '배송 문제', { vector_weight: 1 }),
    reason('2', null, '상품 문제', { vector_weight: 2 }),
    reason('3', null, '고객 사유'),
    reason('4', null, '지난 사유', { is_active: false }),
    reason('11', '1', '기타'),
    reason('21', '2', '기타'),
  ];
  expect(names(0, records)).toEqual(['상품 문제', '배송 문제', '고객 사유']);
  // Records exist but none is visible in category 5, so the result is empty and the defaults don't
  // step in.
  expect(names(5, records)).toEqual([]);
  const [product] = getRefundReasons(records, { largeCategoryId: 0, mediumCategoryId: 1871 });
  expect(product?.reasons).toMatchObject([{ id: '21', name: '기타' }]);
  expect(getRefundReasons(records, { largeCategoryId: 0, mediumCategoryId: 1871 })).toHaveLength(2);
});
