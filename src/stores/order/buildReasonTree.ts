import type { ClaimReason } from '../../net/endpoints/claims';

export interface ReasonNode {
  /** `undefined` if the reason is built into the app. */
  id?: ClaimReason['id'];
  name: string;
  /** Tells the user which details to enter for this reason. */
  notice?: string;
  needsText?: boolean;
  needsPhoto?: boolean;
  reasons: ReasonNode[];
  /**
   * The return form offers this reason only for products in these large categories. Ignored for reasons below the top
   * level.
   */
  categories?: readonly number[];
  weight?: number;
}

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
