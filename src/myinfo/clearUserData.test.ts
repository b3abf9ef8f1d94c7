import { NativeModules } from 'react-native';
import { deviceKeys } from '../platform/deviceKeys';
import { briefTimeoutMs } from '../platform/safeTimeOut';
import { storedKeys, writeStored } from '../platform/storage';
import { clearUserData } from './clearUserData';

const mockClearStorage = jest.fn(async () => {});
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  requireOptionalNativeModule: (name: string) =>
    name === 'PageStorage' ? { clear: () => mockClearStorage() } : null,
}));

test('deletes everything except pending operations, counted steps and data of the device', async () => {
  const clearCookies = jest.fn((resolve: () => void) => resolve());
  Object.assign(NativeModules.Networking, { clearCookies });
  const refusedPermissionKey = `${deviceKeys.refusedPermission}android.permission.CAMERA`;
  for (const key of [
    deviceKeys.authToken,
    deviceKeys.userSession,
    'kept by a page',
    deviceKeys.installLogSaved,
    deviceKeys.pendingOperations,
    deviceKeys.purchaseReports,
    deviceKeys.deviceOrders,
    deviceKeys.walkedSteps,
    refusedPermissionKey,
  ])
    await writeStored(key, 'x');
  await clearUserData();
  const keptKeys = [
    deviceKeys.installLogSaved,
    deviceKeys.pendingOperations,
    deviceKeys.purchaseReports,
    deviceKeys.deviceOrders,
    deviceKeys.walkedSteps,
    refusedPermissionKey,
  ];
  expect((await storedKeys()).sort()).toEqual(keptKeys.sort());
  expect(clearCookies).toHaveBeenCalledTimes(1);
  expect(mockClearStorage).toHaveBeenCalledTimes(1);
});

test("deletes the session even if the web view doesn't respond", async () => {
  jest.useFakeTimers();
  Object.assign(NativeModules.Networking, { clearCookies: jest.fn() });
  mockClearStorage.mockRejectedValueOnce(new Error('There is no web view.'));
  await writeStored(deviceKeys.authToken, 'x');
  const forgetting = clearUserData();
  await jest.advanceTimersByTimeAsync(briefTimeoutMs);
  await forgetting;
  jest.useRealTimers();
  expect(await storedKeys()).not.toContain(deviceKeys.authToken);
});
