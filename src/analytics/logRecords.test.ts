import { LogsControllerApi, RequiredError } from './LogServiceApi';
import {
  CommonLogRequestFromJSON,
  InteractionLogRequestFromJSON,
  InteractionLogRequestToJSON,
  instanceOfInteractionLogRequest,
} from './logRecords';

test('converts an interaction record to and from JSON', () => {
  const json = {
    impressionLog: { products: [1] },
    uniqueId: 'made-by-the-service',
    userId: 'user-1',
    impressionKey: 'home',
    actionType: null,
    loggedAt: '2024-01-31T09:00:00.000Z',
  };
  const record = InteractionLogRequestFromJSON(json);
  expect(record.loggedAt).toEqual(new Date(Date.UTC(2024, 0, 31, 9)));
  expect(record.actionType).toBeUndefined();
  expect(instanceOfInteractionLogRequest(record)).toBe(true);
  expect(instanceOfInteractionLogRequest({ ...record, userId: undefined })).toBe(false);

  const { uniqueId, actionType, ...sent } = json;
  expect(JSON.stringify(InteractionLogRequestToJSON(record))).toBe(JSON.stringify(sent));
});

test('rejects a missing `commonLogRequest` without sending a request', async () => {
  const api = new LogsControllerApi({ basePath: 'http://localhost:1' });
  const request = { commonLogRequest: undefined as never };
  await expect(api.logs(request)).rejects.toThrow(new RequiredError('commonLogRequest', 'logs'));
  await expect(api.logs({ commonLogRequest: CommonLogRequestFromJSON({}) })).rejects.toThrow(
    'fetch failed',
  );
});
