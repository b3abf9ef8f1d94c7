import { testBackend } from '../../backend/startTestBackend';
import { appBridge } from '../hosts/appBridge/appBridge';
import { provideRequestSession } from '../net/requestSession';
import { finishQuest } from './finishQuest';

const backend = testBackend();

test("claims the reward of a mission even if the game's page has closed", async () => {
  const { token } = await backend.simulate('user', { phoneNumber: '01099990000' });
  provideRequestSession({ token: () => token });
  expect(await finishQuest('look')).toBe('paid');
  // `appBridge` keeps the result for the game's page.
  expect(appBridge.missionCompleteData).toMatchObject({ missionId: 'look' });
  expect(await finishQuest('look')).toBe('already');
  const path = '/grovio-backend/games/local/state';
  const { finished } = (await backend.call('GET', path, undefined, token)).data;
  expect(finished).toEqual(['mission look']);
});
