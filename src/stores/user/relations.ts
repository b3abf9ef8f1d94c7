import { onlyTexts } from '../../net/onlyRecords';
import type { UserInfo } from '../../net/records/UserInfo';
import { createLocalOverrides } from '../sync/localOverrides';

const idLists = {
  friend: 'friendIds',
  asked: 'friendRequesterIds',
  invited: 'friendRequesteeIds',
} as const;
type Listed = keyof typeof idLists;
const relations = Object.keys(idLists) as Listed[];

/**
 * The relation to another user. `asked` means that the other user has sent a friend request, `invited` that this user
 * has sent one.
 */
export type UserRelation = Listed | 'none';

type Lists = Partial<Record<(typeof idLists)[Listed], string[]>>;

export const findRelation = (lists: Lists, id: string): UserRelation =>
  relations.find((each) => lists[idLists[each]]?.includes(id)) ?? 'none';

/** Returns the lists of the user's record after a change of the relation. */
export const withRelation = (lists: Lists, id: string, relation: UserRelation): Lists =>
  Object.fromEntries(
    relations.map((each) => {
      const otherIds = (lists[idLists[each]] ?? []).filter((userId) => userId !== id);
      return [idLists[each], each === relation ? [...otherIds, id] : otherIds];
    }),
  );

/**
 * Relations by the other user's id. Each person is in at most one of the three lists, so a single value describes all
 * of them.
 */
type Relations = Record<string, Listed | undefined>;
const relationOverrides = createLocalOverrides<Relations>();
const singleRelation = (id: string, relation: UserRelation): Relations => ({
  [id]: relation === 'none' ? undefined : relation,
});

/** Records a change from `before` to `after`. Stale responses may still contain `before`, or no relation at all. */
export function overrideRelation(
  id: string,
  before: UserRelation,
  after: UserRelation,
  request?: Promise<unknown>,
) {
  relationOverrides.record({}, singleRelation(id, before));
  relationOverrides.record(singleRelation(id, before), singleRelation(id, after), request);
}

/** Returns the relation that was just fetched, or the user's own change if the response doesn't contain it yet. */
export const applyRelationOverride = (id: string, fetched: UserRelation): UserRelation =>
  relationOverrides.applyTo(singleRelation(id, fetched), performance.now())[id] ?? 'none';

/** Applies the user's own changes of relations to the lists of a fetched record. */
export function withRelationOverrides(record: UserInfo, requestedAt: number): UserInfo {
  // A friend who is also in another list counts as a friend.
  const fetched: Relations = Object.fromEntries(
    [...relations]
      .reverse()
      .flatMap((each) => (onlyTexts(record[idLists[each]]) ?? []).map((id) => [id, each])),
  );
  const current = relationOverrides.applyTo(fetched, requestedAt, record._id);
  if (current === fetched) return record;
  const ids = Object.keys(current);
  const lists = relations.map((each) => [idLists[each], ids.filter((id) => current[id] === each)]);
  return { ...record, ...Object.fromEntries(lists) };
}
