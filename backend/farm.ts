import type { User } from './books/Accounts';
import { type Feature, userOf } from './server/Backend';

/** With which the farming game opens a product page; checkout compares it once more. */
export const keyOf = ({ _id, harvests = 0 }: User) => `farm-${_id}-${harvests}`;

export const growthOf = ({ growth = 0 }: User) => growth as number;
export const isRipe = (user: User) => growthOf(user) >= 100;

/** The crop is on its way: the next one has another key. */
export function sendCrop(user: User) {
  if (!isRipe(user)) return;
  const { finishedcompletedAt, ...game } = (user.farm ?? {}) as Record<string, unknown>;
  Object.assign(user, {
    farm: game,
    growth: 0,
    harvests: ((user.harvests as number) ?? 0) + 1,
  });
}

/** The farming game. A user's record holds the running one as `farm`. */
export function farm(): Feature {
  const game: NonNullable<Feature['rest']>[string] = (call) => ({
    status: 200,
    data: userOf(call).farm ?? {},
  });
  /** A quest is paid once. */
  const quest =
    (name: string): NonNullable<Feature['rest']>[string] =>
    (call) => {
      const user = userOf(call);
      const done = (user.farmQuests ?? []) as string[];
      if (!done.includes(name)) user.farmQuests = [...done, name];
      return { status: 200 };
    };
  return {
    rest: {
      'GET /grovio-backend/games/general/get-specific-ongoing-grovio-info': game,
      'GET /grovio-backend/games/get-grovio-userdata': game,
      'GET /grovio-backend/games/key': (call) => ({
        status: 200,
        data: { key: keyOf(userOf(call)) },
      }),
      'PUT /grovio-backend/games/grovio-quest-list/complete-browsing-ad-item': quest('browsing'),
      'PUT /grovio-backend/games/grovio-quest-list/complete-ten-min-deal-browsing':
        quest('tenMinutes'),
      'GET /backend/users/authenticated-users': (call) => {
        const { _id, isAdultAuthenticated } = userOf(call);
        return { status: 200, data: isAdultAuthenticated ? [{ _id }] : [] };
      },
      'GET /backend/users/authenticated-sub-users': () => ({
        status: 200,
        data: [{ subUserIdList: [] }],
      }),
    },
  };
}
