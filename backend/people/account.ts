import { randomInt } from 'node:crypto';
import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import {
  type Feature,
  HttpError,
  pickFields,
  requireStrings,
  requireUser,
} from '../server/Backend';
import type { User } from '../server/User';

interface NewUser extends Record<string, unknown> {
  birthday?: string;
  orders?: Partial<Order>[];
}

const bodySizes = [
  'height',
  'weight',
  'footSize',
  'top',
  'maleTop',
  'waist',
  'fashionGender',
] as const;

/** The user's own record: its start as a guest, what the user changes in it, and its end. */
export function account(books: Database): Feature {
  const { accounts } = books;
  return {
    queries: { me: (_args: unknown, { user }) => user },
    nodes: { User: (_id, { user }) => (user?._id === _id ? user : undefined) },
    fields: {
      User: {
        name: ({ name, userName }: User) => name ?? userName,
        thumbnailUrl: ({ userImageUri }: User) => userImageUri,
      },
    },
    rest: {
      'POST /backend/users/pre-login': ({ body }) => {
        const params = body.dynamicLinkParams;
        const initialDynamicLinkParams = pickFields(params, Object.keys(Object(params)));
        const user = accounts.addGuest({ initialDynamicLinkParams });
        return { status: 200, data: { token: accounts.openSession(user), userId: user._id } };
      },
      'GET /account/legacy/api/v1/users/me': ({ user, headers }) => {
        if (user) return { status: 200, data: user };
        throw new HttpError(accounts.hasVanished(headers['x-access-token']) ? 410 : 401);
      },
      'POST /backend/users/app-versions': (call) => {
        Object.assign(requireUser(call), pickFields(call.body, ['appVersion', 'codePushVersion']));
        return { status: 200 };
      },
      'PUT /backend/users/profiles/names': (call) => {
        requireUser(call).userName = requireStrings(call.body, ['userName']).userName;
        return { status: 200 };
      },
      'PUT /backend/users/update-body-size-info': (call) => {
        const user = requireUser(call);
        user.bodySizeInfo = pickFields(call.body.bodySizeInfo, bodySizes);
        user.permanentMarks.didWriteBodySizeInfo = books.clock.now().toISOString();
        return { status: 200 };
      },
      'DELETE /backend/users': (call) => {
        accounts.remove(requireUser(call));
        return { status: 200 };
      },
      'GET /backend/users/left-users': (call) => ({
        status: 200,
        data: accounts
          .earlierAccountsOf(requireUser(call))
          .map(({ _id, addressRegisterLogsNum }) => ({ _id, addressRegisterLogsNum })),
      }),
    },
    acts: {
      /**
       * Opens a session for the member with this phone number. Who isn't there yet joins, or stays a guest if
       * `needsLogin` is given. These orders are added, and all else that is given goes into the user record.
       */
      user: ({ do: _, birthday = '19900101', orders = [], ...record }: NewUser) => {
        const known = record.needsLogin
          ? undefined
          : accounts.memberWithPhone(String(record.phoneNumber));
        const user = known ?? accounts.addGuest();
        if (!known && !record.needsLogin) {
          const phoneNumber = `010${String(randomInt(100_000_000)).padStart(8, '0')}`;
          accounts.makeMember(user, { userName: '홍길동', phoneNumber, birthday });
        }
        Object.assign(user, record);
        for (const order of orders) books.orders.add(user, order);
        return { token: accounts.openSession(user), user };
      },
    },
  };
}
