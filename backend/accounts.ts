import type { Clock, Feature } from './Backend';
import { newId } from './newId';

export interface User {
  _id: string;
  token: string;
  userName: string;
  needsLogin: boolean;
}

export function accounts(_clock: Clock) {
  const users = new Map<string, User>();

  const feature: Feature = {
    rest: {
      'POST /backend/users/pre-login': () => {
        const user: User = { _id: newId(), token: newId(), userName: '', needsLogin: true };
        users.set(user.token, user);
        return { status: 200, data: { token: user.token, userId: user._id } };
      },
    },
  };

  return { ...feature, userOf: (token: string | undefined) => users.get(token ?? '') };
}
