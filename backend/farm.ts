import { type Feature, userOf } from './server/Backend';

/** The farming game. A user's record holds the running one as `farm`. */
export const farm = (): Feature => ({
  rest: {
    'GET /grovio-backend/games/general/get-specific-ongoing-grovio-info': (call) => ({
      data: userOf(call).farm ?? {},
    }),
  },
});
