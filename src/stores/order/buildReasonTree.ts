import type { ClaimReason } from '../../net/endpoints/claims';

/** Why a parcel goes back or a buyer writes. Under a reason stand narrower ones, of which the buyer then chooses. */
export interface ReasonNode {
  /** At the backend. The reasons that the application brings along have none. */
  id?: ClaimReason['id'];
  name: string;
  /** What the buyer has to write. */
  notice?: string;
  needsText?: boolean;
  needsPhoto?: boolean;
  reasons: ReasonNode[];
  /** Of a reason of the first level: the large categories in which it is offered, and its place, the highest first. */
  categories?: readonly number[];
  weight?: number;
}

/** The tree that the backend gives as a flat list. Reasons of the first level have no parent. */
export const buildReasonTree = (
  records: readonly ClaimReason[],
  parent?: ClaimReason['id'],
): ReasonNode[] =>
  records
    .filter(({ parent_id, is_active }) => (parent_id ?? undefined) === parent && is_active === true)
    .map((record) => ({
      id: record.id,
      name: record.description,
      notice: record.select_notice,
      needsText: record.detail_required,
      needsPhoto: record.photo_required,
      categories: record.visible_category_ids ?? [],
      weight: record.vector_weight,
      reasons: buildReasonTree(records, record.id),
    }));
