import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { connectRequests } from '../stores/connectRequests';
import { UserStore } from '../stores/UserStore';
import { handleMainStackTransition } from './handleMainStackTransition';

testBackend();
beforeAll(connectRequests);

test('the shop opens once, though the back key had closed an earlier window during the start', async () => {
  const open = jest.spyOn(navigationRef, 'resetRoot').mockImplementation(() => {});
  let isOpen = true;
  const earlier = handleMainStackTransition(() => isOpen);
  isOpen = false;
  UserStore.changeUserInfo({ _id: 'buyer' });
  AppInitializationStore.setInitialized();
  await earlier;
  expect(open).not.toHaveBeenCalled();
  await handleMainStackTransition(() => true);
  expect(open).toHaveBeenCalledTimes(1);
});
