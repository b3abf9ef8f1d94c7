import type { ClaimReason } from '../../net/endpoints/claims';

/** A reason for a return or a question. `reasons` are more specific ones, of which the user then selects one. */
export interface ReasonNode {
  /** The backend's id. Reasons built into the app have none. */
  id?: ClaimReason['id'];
  name: string;
  /** Tells the user what to write. */
  notice?: string;
  needsText?: boolean;
  needsPhoto?: boolean;
  reasons: ReasonNode[];
  /** For top-level reasons: the large categories that offer it, and its sort order, highest first. */
  categories?: readonly number[];
  weight?: number;
}

/** Builds the tree from the backend's flat list. Top-level reasons have no parent. */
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
