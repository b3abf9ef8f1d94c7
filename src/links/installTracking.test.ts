import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import * as attribution from '../platform/attribution';
import * as crashReporter from '../platform/crashReporter';
import * as device from '../platform/device';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, removeStored } from '../platform/storage';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { installTracking } from './installTracking';
import * as launchLink from './launchLink';

const backend = testBackend();
beforeAll(setUpRequestSession);

const link = 'zumivo://appLink/?shareType=itemShare&zumivoItemId=p1';
const linkParams = { shareType: 'itemShare', zumivoItemId: 'p1' };
jest.spyOn(device, 'deviceId').mockResolvedValue('phone');
// Phones without Google Play have no install referrer.
jest.spyOn(device, 'installReferrer').mockRejectedValue(new Error('no Google Play'));
const installedAt = jest.spyOn(device, 'firstInstallTime');
const attributionId = jest.spyOn(attribution, 'attributionId').mockResolvedValue('install');
const saveInstallationLog = jest.spyOn(BackendApis, 'saveInstallationLog');
const launchedBy = jest.spyOn(launchLink, 'getNativeInitialUrl');
const reportFailure = jest.spyOn(crashReporter, 'reportFailure').mockImplementation(() => {});

const sent = async () => (await backend.callLocalApi('requests?path=/installation')).map(bodyOf);
const bodyOf = ({ body }: { body: unknown }) => body;
/** Simulates the first start, this many hours after the installation. */
async function start(hours: number) {
  await backend.callLocalApi('reset', {});
  await removeStored(deviceKeys.installLogSaved);
  installedAt.mockResolvedValue(new Date(Date.now() - hours * 3_600_000));
  await installTracking();
}

test('reports a new installation once, with the link that led to it', async () => {
  launchedBy.mockResolvedValueOnce(link);
  await start(23);
  const record = { uniqueId: 'phone', os: 'android', appsFlyerUID: 'install', initialURL: link };
  expect((await backend.waitForRequests('/installation')).map(bodyOf)).toEqual([
    expect.objectContaining({ ...record, linkParams }),
  ]);
  await installTracking();
  expect(await sent()).toHaveLength(1);
});

test('counts a report as received if the response has no body', async () => {
  installedAt.mockResolvedValue(new Date());
  await backend.callLocalApi('rules', { path: '/installation', status: 204, body: '' });
  await installTracking();
  expect(await readStored(deviceKeys.installLogSaved)).toBe('true');
});

test('never reports an installation older than a day', async () => {
  await start(25);
  expect(await sent()).toEqual([]);
  expect(await readStored(deviceKeys.installLogSaved)).toBe('true');
});

test.each([
  ['data is missing', () => attributionId.mockRejectedValueOnce(new Error('no id'))],
  ['the request fails', () => saveInstallationLog.mockResolvedValueOnce(undefined)],
])('tries again at the next start if %s', async (_label, fail) => {
  fail();
  await start(1);
  expect(reportFailure).toHaveBeenCalledTimes(1);
  expect(await sent()).toEqual([]);
  await installTracking();
  expect((await backend.waitForRequests('/installation')).map(bodyOf)).toEqual([
    expect.not.objectContaining({ initialURL: expect.anything() }),
  ]);
});
