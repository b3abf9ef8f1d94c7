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

/** `asked`: the other user has sent a friend request. `invited`: this user has sent one. */
export type UserRelation = Listed | 'none';

type Lists = Partial<Record<(typeof idLists)[Listed], string[]>>;

export const findRelation = (lists: Lists, id: string): UserRelation =>
  relations.find((each) => lists[idLists[each]]?.includes(id)) ?? 'none';

/** Moves `id` to the list for `relation`. With `none`, removes `id` from all lists. */
export const withRelation = (lists: Lists, id: string, relation: UserRelation): Lists =>
  Object.fromEntries(
    relations.map((each) => {
      const otherIds = (lists[idLists[each]] ?? []).filter((userId) => userId !== id);
      return [idLists[each], each === relation ? [...otherIds, id] : otherIds];
    }),
  );

/**
 * The relation of each user, by user id. The backend may list a user in several lists, but only one relation counts.
 */
type Relations = Record<string, Listed | undefined>;
const relationOverrides = createLocalOverrides<Relations>();
const singleRelation = (id: string, relation: UserRelation): Relations => ({
  [id]: relation === 'none' ? undefined : relation,
});

export function overrideRelation(
  id: string,
  before: UserRelation,
  after: UserRelation,
  request?: Promise<unknown>,
) {
  // An outdated response may lack this user.
  relationOverrides.record({}, singleRelation(id, before));
  relationOverrides.record(singleRelation(id, before), singleRelation(id, after), request);
}

/** If the fetched relation is stale, returns the newer one from this device. */
export const applyRelationOverride = (id: string, fetched: UserRelation): UserRelation =>
  relationOverrides.applyTo(singleRelation(id, fetched), performance.now())[id] ?? 'none';

export function withRelationOverrides(record: UserInfo, requestedAt: number): UserInfo {
  // If a user is in several lists, `friend` has priority.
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
