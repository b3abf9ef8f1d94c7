import type { Database } from '../database/createDatabase';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  pickFields,
  requireArray,
  requireNumber,
  requireUser,
} from '../server/Feature';
import type { User } from '../server/User';

const pageSize = 20;
const contactsPageSize = 100;

const publicProfileOf = ({ _id, userName, userImageUri }: User) => ({
  _id,
  userName,
  userImageUri,
});

export function friendFeature({ accounts, friendships, reviews }: Database): Feature {
  const requireMember = (id: unknown) => {
    const member = accounts.findById(String(id));
    if (!member || member.needsLogin) throw new HttpError(404);
    return member;
  };
  const includesUser = (ids: unknown, { _id }: User) => Array.isArray(ids) && ids.includes(_id);
  const toFriendProfile = (user: User, member: User) => ({
    ...publicProfileOf(member),
    // Users count as their own friends.
    isFriend: member === user || includesUser(user.friendIds, member),
    isRequester: includesUser(user.friendRequesterIds, member),
    isRequestee: includesUser(user.friendRequesteeIds, member),
  });
  const requireSignedInUser = (request: ApiRequest) => {
    const user = requireUser(request);
    if (user.needsLogin) throw new HttpError(403);
    return user;
  };
  const assertFound = (wasFound: boolean) => {
    if (!wasFound) throw new HttpError(404);
  };

  return {
    rest: {
      'POST /backend/users/friend-requests': (request) => {
        const user = requireSignedInUser(request);
        const member = requireMember(request.body.requesteeId);
        if (member === user) throw new HttpError(400);
        return { status: friendships.request(user, member) ? 2001 : 2000 };
      },
      'PUT /backend/users/friend-requests': (request) => {
        assertFound(
          friendships.remove(requireSignedInUser(request), requireMember(request.body.requesterId)),
        );
        return {};
      },
      'POST /backend/users/friends': (request) => {
        assertFound(
          friendships.accept(requireSignedInUser(request), requireMember(request.body.requesterId)),
        );
        return { status: 200 };
      },
      'DELETE /backend/users/friends': (request) => {
        assertFound(
          friendships.remove(requireSignedInUser(request), requireMember(request.body.requesteeId)),
        );
        return {};
      },
      'GET /backend/users/friend-activities': (request) => ({
        status: 200,
        data: friendships.getActivities(requireUser(request)).map(({ otherUser, ...activity }) => ({
          _id: otherUser._id,
          transactorInfo: publicProfileOf(otherUser),
          ...activity,
        })),
      }),
      'POST /backend/users/friend-activities/confirm': (request) => {
        friendships.markSeen(requireUser(request), requireArray<string>(request.body.friendIds));
        return {};
      },

      'POST /backend/users/info-requests': ({ body }) => ({
        status: 200,
        data: requireArray<string>(body.userIds).flatMap((id) => {
          const member = accounts.findById(id);
          return member ? publicProfileOf(member) : [];
        }),
      }),
      'GET /backend/users/basics/:id': (request) => ({
        status: 200,
        data: toFriendProfile(requireUser(request), requireMember(request.params.id)),
      }),
      'GET /backend/users/social-info/basic': ({ query }) => {
        const member = requireMember(query.friendId);
        return {
          status: 200,
          data: {
            friendIds: member.friendIds,
            reviewIds: reviews.findByUser(member).map(({ _id }) => _id),
          },
        };
      },
      'GET /backend/users/search-results': (request) => {
        const user = requireSignedInUser(request);
        const { query = '', num } = request.query;
        const found = accounts
          .getAll()
          .filter(
            ({ needsLogin, userName, phoneNumber }) =>
              !needsLogin && query && (userName.includes(query) || phoneNumber === query),
          );
        const from = requireNumber(num);
        return {
          data: found.slice(from, from + pageSize).map((member) => ({
            ...toFriendProfile(user, member),
            // Returns a member's phone number only if the user has searched for exactly this number.
            ...(member.phoneNumber === query && { phoneNumber: query }),
          })),
        };
      },

      'POST /backend/users/contacts': (request) => {
        requireUser(request).contacts = requireArray(request.body.contacts).map((contact) =>
          pickFields(contact, ['name', 'phoneNumber']),
        );
        return {};
      },
      'GET /backend/users/friend/contacts': (request) => {
        const contacts = requireUser(request).contacts as object[];
        const from = requireNumber(request.query.loadedContactsLength);
        const page = contacts.slice(from, from + contactsPageSize);
        return { data: page.map((entry) => ({ contacts: entry })) };
      },
    },
    simulations: {
      /** `from` and `to` are phone numbers. */
      friend: ({ from, to }: { from: string; to: string }) => {
        const [user, otherUser] = [from, to].map((number) => accounts.findMemberByPhone(number));
        if (!user || !otherUser) throw new HttpError(404);
        return { isFriend: friendships.request(user, otherUser) };
      },
    },
  };
}
