import type { ClaimReason } from '../../net/endpoints/claims';

/** A reason for a return or a question. `reasons` lists more specific reasons to select from. */
export interface ReasonNode {
  /** The backend's id. Reasons built into the app have none. */
  id?: ClaimReason['id'];
  name: string;
  /** Tells the user what to write. */
  notice?: string;
  needsText?: boolean;
  needsPhoto?: boolean;
  reasons: ReasonNode[];
  /**
   * Only for top-level reasons. The reason is offered for products of these large `categories`. A higher `weight` comes
   * first.
   */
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
