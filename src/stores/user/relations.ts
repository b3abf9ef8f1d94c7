import { onlyTexts } from '../../net/onlyRecords';
import type { UserInfo } from '../../net/records/UserInfo';
import { createOwnWord } from '../ownWord';

const idLists = {
  friend: 'friendIds',
  asked: 'friendRequesterIds',
  invited: 'friendRequesteeIds',
} as const;
type Listed = keyof typeof idLists;
const relations = Object.keys(idLists) as Listed[];

/** How the user stands to somebody else. Whoever has `asked` waits for the user's answer, whoever is `invited` for theirs. */
export type Relation = Listed | 'none';

type Lists = Partial<Record<(typeof idLists)[Listed], string[]>>;

export const relationIn = (lists: Lists, id: string): Relation =>
  relations.find((each) => lists[idLists[each]]?.includes(id)) ?? 'none';

/** The lists of the user's record, as they are when the two stand like this. */
export const listsWith = (lists: Lists, id: string, relation: Relation): Lists =>
  Object.fromEntries(
    relations.map((each) => {
      const others = (lists[idLists[each]] ?? []).filter((other) => other !== id);
      return [idLists[each], each === relation ? [...others, id] : others];
    }),
  );

/** By the other one's id. Whoever is in one of the lists is in no other, so the three hold one thing. */
type Relations = Record<string, Listed | undefined>;
const ownRelations = createOwnWord<Relations>();
const only = (id: string, relation: Relation): Relations => ({
  [id]: relation === 'none' ? undefined : relation,
});

/** The user wants it so, whatever is read from before, when they may not even have known each other. */
export function noteRelation(
  id: string,
  before: Relation,
  after: Relation,
  request?: Promise<unknown>,
) {
  ownRelations.note({}, only(id, before));
  ownRelations.note(only(id, before), only(id, after), request);
}

/** What was just read of somebody, unless the user has changed it since. */
export const heedRelation = (id: string, read: Relation): Relation =>
  ownRelations.heed(only(id, read), performance.now())[id] ?? 'none';

/** The same for all whom a record of the user names. */
export function heedRelations(record: UserInfo, askedAt: number): UserInfo {
  // Whoever is in several lists is a friend first.
  const read: Relations = Object.fromEntries(
    [...relations]
      .reverse()
      .flatMap((each) => (onlyTexts(record[idLists[each]]) ?? []).map((id) => [id, each])),
  );
  const present = ownRelations.heed(read, askedAt, record._id);
  if (present === read) return record;
  const ids = Object.keys(present);
  const lists = relations.map((each) => [idLists[each], ids.filter((id) => present[id] === each)]);
  return { ...record, ...Object.fromEntries(lists) };
}
