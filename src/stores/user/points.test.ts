/*
 * Starts two loads of the points balance and answers the older one last, with 900 after 400, to
 * check that the late response isn't stored.
 */
import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../UserStore';

test("a stale response doesn't replace a later balance of points", async () => {
  const balance = (totalCheckInPoints: number) =>
    ({ status: 200, data: [{ totalCheckInPoints }] }) as never;
  let resolveStale!: (result: never) => void;
  jest
    .spyOn(BackendApis, 'getCheckIn')
    .mockReturnValueOnce(new Promise((result) => (resolveStale = result)))
    .mockResolvedValueOnce(balance(400));
  const staleLoad = UserStore.loadAccumulatedPoints();
  await UserStore.loadAccumulatedPoints();
  resolveStale(balance(900));
  // Being outdated isn't a failure, so the older load still returns `true`.
  expect(await staleLoad).toBe(true);
  expect(UserStore.accumulatedPoints).toBe(400);
});
