import { screen } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { StepCounterModule } from '../stores/StepCounterModule';
import { UserStore } from '../stores/UserStore';
import { NotificationSettings } from './NotificationSettings';

test.each([
  ['stops when the user turns the setting off', 200, 0],
  ['restarts if the backend refuses to turn the setting off', 400, 1],
])('the pedometer %s', async (_label, status, restarts) => {
  UserStore.changeUserInfo({ pushNotificationSetting: { pemziIsRunning: true } });
  jest.spyOn(BackendApis, 'recordUserNotification').mockResolvedValue({ status } as never);
  const stop = jest.spyOn(StepCounterModule, 'stop').mockReturnValue(undefined as never);
  const start = jest.spyOn(StepCounterModule, 'start').mockReturnValue(undefined as never);
  await openScreen({ NotificationSettings });
  await press('주미보 만보기');
  expect(stop).toHaveBeenCalledTimes(1);
  expect(start).toHaveBeenCalledTimes(restarts);
  screen.getByRole('checkbox', { name: '주미보 만보기', checked: restarts === 1 });
});
