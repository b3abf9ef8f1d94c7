import { deviceKeys } from '../platform/deviceKeys';
import { storedKeys, writeStored } from '../platform/storage';
import { forgetBuyer } from './forgetBuyer';

test('what a buyer leaves behind goes, and what the phone knows of itself stays', async () => {
  const refusal = `${deviceKeys.refusedPermission}android.permission.CAMERA`;
  for (const key of [
    deviceKeys.authToken,
    deviceKeys.userSession,
    'kept by a page',
    deviceKeys.installLogSaved,
    refusal,
  ])
    await writeStored(key, 'x');
  await forgetBuyer();
  expect((await storedKeys()).sort()).toEqual([deviceKeys.installLogSaved, refusal].sort());
});
