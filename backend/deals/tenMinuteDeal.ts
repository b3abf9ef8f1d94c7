import type { Books } from '../books/createBooks';
import type { Feature } from '../server/Backend';
import { tenMinutes } from './dealList';

/** What belongs to the ten-minute deal beside its products. */
export const tenMinuteDeal = ({ clock }: Books): Feature => ({
  rest: {
    'GET /backend/items/ten-min-deal-time': () => ({
      status: 200,
      data: tenMinutes(clock.now()),
    }),
    'GET /backend/users/ten-min-deal-banners': () => ({ status: 200, data: [] }),
    'GET /backend/users/ten-min-deal-grovio-attendance-image': () => ({ status: 200, data: {} }),
  },
});
