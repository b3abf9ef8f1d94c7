/*
 * Checks when the main stack opens, with `navigationRef.resetRoot` replaced by a spy, so that no
 * navigator has to be mounted. The tests change the stores by hand while a transition is waiting,
 * and then count the calls to the spy.
 */
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { ModalStore } from '../stores/ModalStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import { handleMainStackTransition } from './handleMainStackTransition';

testBackend();
beforeAll(setUpRequestSession);

test('the main stack opens only once if the user leaves the app during start-up and returns', async () => {
  const open = jest.spyOn(navigationRef, 'resetRoot').mockImplementation(() => {});
  let isOpen = true;
  const earlier = handleMainStackTransition(() => isOpen);
  // The splash screen closes while the first transition still waits for the initialization. That
  // transition must then end without opening anything, and leave it to the next one.
  isOpen = false;
  UserStore.changeUserInfo({ _id: 'buyer' });
  AppInitializationStore.setInitialized();
  await earlier;
  expect(open).not.toHaveBeenCalled();
  await handleMainStackTransition(() => true);
  expect(open).toHaveBeenCalledTimes(1);
});

test.each([
  ['the user record has loaded', () => UserStore.changeUserInfo({ _id: 'buyer' })],
  ['maintenance has ended', () => ModalStore.setMaintenanceMode({ visible: false, html: '' })],
])('a start that was interrupted by maintenance continues once %s', async (_event, happen) => {
  const open = jest.spyOn(navigationRef, 'resetRoot').mockReset();
  ModalStore.setMaintenanceMode({ visible: true, html: '' });
  AppInitializationStore.setInitialized();
  const transition = handleMainStackTransition(() => true);
  // Gives the transition a turn of the event loop to get past the initialization before the event
  // happens.
  await new Promise(setImmediate);
  happen();
  await transition;
  expect(open).toHaveBeenCalledTimes(1);
});
