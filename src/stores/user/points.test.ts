import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../UserStore';

test('points from before an exchange do not come back with an answer that was overtaken', async () => {
  const balance = (totalCheckInPoints: number) =>
    ({ status: 200, data: [{ totalCheckInPoints }] }) as never;
  let answerLate!: (answer: never) => void;
  jest
    .spyOn(BackendApis, 'getCheckIn')
    .mockReturnValueOnce(new Promise((answer) => (answerLate = answer)))
    .mockResolvedValueOnce(balance(400));
  const late = UserStore.loadAccumulatedPoints();
  await UserStore.loadAccumulatedPoints();
  answerLate(balance(900));
  expect(await late).toBe(true);
  expect(UserStore.accumulatedPoints).toBe(400);
});
