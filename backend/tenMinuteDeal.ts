import type { Books } from './books/createBooks';
import { tenMinutes } from './deals';
import { type Feature, userOf } from './server/Backend';

/** What belongs to the ten-minute deal beside its products. */
export const tenMinuteDeal = ({ clock }: Books): Feature => ({
  rest: {
    'GET /backend/items/ten-min-deal-time': () => ({
      status: 200,
      data: tenMinutes(clock.now()),
    }),
    'GET /backend/users/ten-min-deal-banners': () => ({ status: 200, data: [] }),
    'GET /backend/users/ten-min-deal-grovio-attendance-image': () => ({ status: 200, data: {} }),
    /** The farm gives its water once a day. */
    'PUT /grovio-backend/games/grovio-quest-list/complete-ten-min-deal-browsing': (call) => {
      userOf(call).tenMinuteQuestAt = clock.now().toISOString();
      return { status: 200 };
    },
  },
});
