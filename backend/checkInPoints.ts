import type { Books } from './books/createBooks';
import { type Feature, userOf } from './server/Backend';

/** What somebody has for coming every day. */
export const checkInPoints = ({ points }: Books): Feature => ({
  acts: {
    points: ({ userId, points: given }: { userId: string; points: number }) =>
      points.add({ _id: userId }, given),
  },
  rest: {
    'GET /backend/users/daily-check-in': (call) => ({
      status: 200,
      data: [{ totalCheckInPoints: points.of(userOf(call)) }],
    }),
  },
});
