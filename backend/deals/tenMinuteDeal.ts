/*
 * Answers three deal requests: the first with times computed from the database clock at the moment
 * of the request, the other two with fixed, empty data.
 */
import type { Database } from '../database/createDatabase';
import type { Feature } from '../server/Feature';
import { getTenMinuteDealTimes } from './dealDefinitions';

export const tenMinuteDealFeature = ({ clock }: Database): Feature => ({
  rest: {
    'GET /backend/items/ten-min-deal-time': () => ({
      status: 200,
      data: getTenMinuteDealTimes(clock.now()),
    }),
    'GET /backend/users/ten-min-deal-banners': () => ({ status: 200, data: [] }),
    'GET /backend/users/ten-min-deal-grovio-attendance-image': () => ({ status: 200, data: {} }),
  },
});
