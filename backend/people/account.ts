import { randomInt } from 'node:crypto';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import {
  type Feature,
  HttpError,
  pickFields,
  requireStrings,
  requireUser,
} from '../server/Feature';
import type { User } from '../server/User';

interface NewUser extends Record<string, unknown> {
  birthday?: string;
  orders?: Partial<Order>[];
}

const bodySizeFields = [
  'height',
  'weight',
  'footSize',
  'top',
  'maleTop',
  'waist',
  'fashionGender',
] as const;

export function accountFeature(database: Database): Feature {
  const { accounts } = database;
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
        throw new HttpError(accounts.isExpiredToken(headers['x-access-token']) ? 410 : 401);
      },
      'POST /backend/users/app-versions': (request) => {
        Object.assign(
          requireUser(request),
          pickFields(request.body, ['appVersion', 'codePushVersion']),
        );
        return { status: 200 };
      },
      'PUT /backend/users/profiles/names': (request) => {
        requireUser(request).userName = requireStrings(request.body, ['userName']).userName;
        return { status: 200 };
      },
      'PUT /backend/users/update-body-size-info': (request) => {
        const user = requireUser(request);
        user.bodySizeInfo = pickFields(request.body.bodySizeInfo, bodySizeFields);
        user.permanentMarks.didWriteBodySizeInfo = database.clock.now().toISOString();
        return { status: 200 };
      },
      'DELETE /backend/users': (request) => {
        accounts.remove(requireUser(request));
        return { status: 200 };
      },
      'GET /backend/users/left-users': (request) => ({
        status: 200,
        data: accounts
          .findDeletedAccounts(requireUser(request))
          .map(({ _id, addressRegisterLogsNum }) => ({ _id, addressRegisterLogsNum })),
      }),
    },
    simulations: {
      /** Opens a session for an existing member or a new user. */
      user: ({ do: _, birthday = '19900101', orders = [], ...record }: NewUser) => {
        const existingMember = record.needsLogin
          ? undefined
          : accounts.findMemberByPhone(String(record.phoneNumber));
        const user = existingMember ?? accounts.addGuest();
        if (!existingMember && !record.needsLogin) {
          const phoneNumber = `010${String(randomInt(100_000_000)).padStart(8, '0')}`;
          accounts.registerMember(user, { userName: '홍길동', phoneNumber, birthday });
        }
        Object.assign(user, record);
        for (const order of orders) database.orders.add(user, order);
        return { token: accounts.openSession(user), user };
      },
    },
  };
}
