import type { Database } from '../books/createDatabase';
import {
  type Call,
  type Feature,
  HttpError,
  pickFields,
  requireArray,
  requireNumber,
  requireUser,
} from '../server/Backend';
import type { User } from '../server/User';

const pageSize = 20;
const contactsAtOnce = 100;

const publicProfileOf = ({ _id, userName, userImageUri }: User) => ({
  _id,
  userName,
  userImageUri,
});

/** Friendships between members: requests, lists, and how people find each other. */
export function friends({ accounts, friends, reviews }: Database): Feature {
  const personOf = (id: unknown) => {
    const person = accounts.with(String(id));
    if (!person || person.needsLogin) throw new HttpError(404);
    return person;
  };
  const has = (ids: unknown, { _id }: User) => Array.isArray(ids) && ids.includes(_id);
  const seenBy = (user: User, person: User) => ({
    ...publicProfileOf(person),
    // One's own invitation link offers no friendship with oneself.
    isFriend: person === user || has(user.friendIds, person),
    isRequester: has(user.friendRequesterIds, person),
    isRequestee: has(user.friendRequesteeIds, person),
  });
  const memberOf = (call: Call) => {
    const user = requireUser(call);
    if (user.needsLogin) throw new HttpError(403);
    return user;
  };
  const refuseUnless = (isDone: boolean) => {
    if (!isDone) throw new HttpError(404);
  };

  return {
    rest: {
      'POST /backend/users/friend-requests': (call) => {
        const user = memberOf(call);
        const person = personOf(call.body.requesteeId);
        if (person === user) throw new HttpError(400);
        return { status: friends.ask(user, person) ? 2001 : 2000 };
      },
      'PUT /backend/users/friend-requests': (call) => {
        refuseUnless(friends.end(memberOf(call), personOf(call.body.requesterId)));
        return {};
      },
      'POST /backend/users/friends': (call) => {
        refuseUnless(friends.accept(memberOf(call), personOf(call.body.requesterId)));
        return { status: 200 };
      },
      'DELETE /backend/users/friends': (call) => {
        refuseUnless(friends.end(memberOf(call), personOf(call.body.requesteeId)));
        return {};
      },
      'GET /backend/users/friend-activities': (call) => ({
        status: 200,
        data: friends.newsOf(requireUser(call)).map(({ other, ...news }) => ({
          _id: other._id,
          transactorInfo: publicProfileOf(other),
          ...news,
        })),
      }),
      'POST /backend/users/friend-activities/confirm': (call) => {
        friends.confirm(requireUser(call), requireArray<string>(call.body.friendIds));
        return {};
      },

      'POST /backend/users/info-requests': ({ body }) => ({
        status: 200,
        data: requireArray<string>(body.userIds).flatMap((id) => {
          const person = accounts.with(id);
          return person ? publicProfileOf(person) : [];
        }),
      }),
      'GET /backend/users/basics/:id': (call) => ({
        status: 200,
        data: seenBy(requireUser(call), personOf(call.params.id)),
      }),
      'GET /backend/users/social-info/basic': ({ query }) => {
        const person = personOf(query.friendId);
        return {
          status: 200,
          data: {
            friendIds: person.friendIds,
            reviewIds: reviews.by(person).map(({ _id }) => _id),
          },
        };
      },
      'GET /backend/users/search-results': (call) => {
        const user = memberOf(call);
        const { query = '', num } = call.query;
        const found = accounts
          .everybody()
          .filter(
            ({ needsLogin, userName, phoneNumber }) =>
              !needsLogin && query && (userName.includes(query) || phoneNumber === query),
          );
        const from = requireNumber(num);
        return {
          data: found.slice(from, from + pageSize).map((person) => ({
            ...seenBy(user, person),
            // Who has typed the number knows it.
            ...(person.phoneNumber === query && { phoneNumber: query }),
          })),
        };
      },

      'POST /backend/users/contacts': (call) => {
        requireUser(call).contacts = requireArray(call.body.contacts).map((contact) =>
          pickFields(contact, ['name', 'phoneNumber']),
        );
        return {};
      },
      'GET /backend/users/friend/contacts': (call) => {
        const contacts = requireUser(call).contacts as object[];
        const from = requireNumber(call.query.loadedContactsLength);
        const page = contacts.slice(from, from + contactsAtOnce);
        return { data: page.map((entry) => ({ contacts: entry })) };
      },
    },
    acts: {
      /** Somebody asks somebody else, or accepts. By phone number. */
      friend: ({ from, to }: { from: string; to: string }) => {
        const [one, other] = [from, to].map((number) => accounts.memberWithPhone(number));
        if (!one || !other) throw new HttpError(404);
        return { isFriend: friends.ask(one, other) };
      },
    },
  };
}
