import { screen } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { StepCounterModule } from '../stores/StepCounterModule';
import { UserStore } from '../stores/UserStore';
import { NotificationSettings } from './NotificationSettings';

test.each([
  ['stops counting', 200, 0],
  ['starts again if the backend refuses the change', 500, 1],
])('when turned off, the pedometer %s', async (_label, status, restarts) => {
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
