import type { ClaimReason } from '../../src/net/endpoints/claims';
import { categoryTree } from '../catalog/categories';

type Reason = [name: string, more?: Partial<ClaimReason>, ...reasons: Reason[]];

const reasons: Reason[] = [
  [
    '상품 문제',
    { vector_weight: 3 },
    [
      '상품이 파손되어 배송됨',
      {
        detail_required: true,
        photo_required: true,
        select_notice: '파손된 부분을 입력해주세요.',
      },
    ],
    [
      '상품이 설명과 다름',
      { detail_required: true, select_notice: '상품 설명과 다른 부분을 입력해주세요.' },
    ],
    ['기타', { detail_required: true, select_notice: '상세 사유를 입력해주세요.' }],
  ],
  [
    '배송 문제',
    { vector_weight: 2 },
    [
      '다른 상품이 배송됨',
      { detail_required: true, select_notice: '대신 배송 온 상품을 입력해주세요.' },
    ],
    ['상품이 늦게 배송됨'],
    ['기타', { detail_required: true, select_notice: '상세 사유를 입력해주세요.' }],
  ],
  [
    '단순 변심',
    { vector_weight: 1 },
    ['상품이 마음에 들지 않음', {}, ['품질 불만'], ['필요 없어짐'], ['그 외 문제']],
    ['더 저렴한 상품을 발견함'],
  ],
];

const flatten = (list: Reason[], parent_id: string | null): ClaimReason[] =>
  list.flatMap(([description, fields, ...children], index) => {
    const id = `${parent_id ?? ''}${index + 1}`;
    const record = { id, parent_id, description, is_active: true, ...fields };
    return [record, ...flatten(children, id)];
  });

/** The tree of reasons, as a flat list. */
export const claimReasons = flatten(reasons, null).map((reason) =>
  reason.parent_id === null
    ? { ...reason, visible_category_ids: categoryTree.map(({ _id }) => Number(_id)) }
    : reason,
);
