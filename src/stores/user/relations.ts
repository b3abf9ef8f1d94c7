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
 * How the user stands to somebody else. Whoever has `asked` waits for the user's answer, whoever is `invited` for theirs.
 */
export type UserRelation = Listed | 'none';

type Lists = Partial<Record<(typeof idLists)[Listed], string[]>>;

export const findRelation = (lists: Lists, id: string): UserRelation =>
  relations.find((each) => lists[idLists[each]]?.includes(id)) ?? 'none';

/** The lists of the user's record, as they are when the two stand like this. */
export const withRelation = (lists: Lists, id: string, relation: UserRelation): Lists =>
  Object.fromEntries(
    relations.map((each) => {
      const otherIds = (lists[idLists[each]] ?? []).filter((userId) => userId !== id);
      return [idLists[each], each === relation ? [...otherIds, id] : otherIds];
    }),
  );

/** By the other one's id. Whoever is in one of the lists is in no other, so the three hold one thing. */
type Relations = Record<string, Listed | undefined>;
const relationOverrides = createLocalOverrides<Relations>();
const singleRelation = (id: string, relation: UserRelation): Relations => ({
  [id]: relation === 'none' ? undefined : relation,
});

/** The user wants it so, whatever is read from before, when they may not even have known each other. */
export function overrideRelation(
  id: string,
  before: UserRelation,
  after: UserRelation,
  request?: Promise<unknown>,
) {
  relationOverrides.record({}, singleRelation(id, before));
  relationOverrides.record(singleRelation(id, before), singleRelation(id, after), request);
}

/** What was just read of somebody, unless the user has changed it since. */
export const applyRelationOverride = (id: string, fetched: UserRelation): UserRelation =>
  relationOverrides.applyTo(singleRelation(id, fetched), performance.now())[id] ?? 'none';

/** The same for all whom a record of the user names. */
export function withRelationOverrides(record: UserInfo, requestedAt: number): UserInfo {
  // Whoever is in several lists is a friend first.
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
