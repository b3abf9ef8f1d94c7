import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppSessionCore, SESSION_EXPIRATION_MS, SESSION_INFO_KEY } from './AppSessionCore';

const now = Date.parse('2024-01-31T09:00:00Z');
jest.spyOn(Date, 'now').mockReturnValue(now);
const readPersisted = async () =>
  JSON.parse((await AsyncStorage.getItem(SESSION_INFO_KEY)) ?? 'null');

afterEach(() => AsyncStorage.clear());

test.each([
  ['a younger session goes on', { id: 'old', timestamp: now - SESSION_EXPIRATION_MS + 1 }, true],
  ['a session from a clock set back goes on', { id: 'old', timestamp: now + 5000 }, true],
  [
    '30 minutes of silence end a session',
    { id: 'old', timestamp: now - SESSION_EXPIRATION_MS },
    false,
  ],
  ['a session without a time is over', { id: 'old' }, false],
  ['a session without an id is none', { timestamp: now }, false],
  ['a broken record is none', 'no JSON', false],
])('%s', async (_label, stored, goesOn) => {
  const text = typeof stored === 'string' ? stored : JSON.stringify(stored);
  await AsyncStorage.setItem(SESSION_INFO_KEY, text);
  const { id } = await new AppSessionCore().load();
  expect(id === 'old').toBe(goesOn);
  expect(id).not.toBe('');
  expect(await readPersisted()).toEqual({ id, timestamp: now });
});

test('whoever asks during the load gets the same session, from one look at the device', async () => {
  const reads = jest.mocked(AsyncStorage.getItem);
  reads.mockClear();
  const core = new AppSessionCore();
  core.preload();
  const [first, second] = await Promise.all([core.getSessionId(), core.getSessionId()]);
  expect(first).toBe(second);
  expect(reads).toHaveBeenCalledTimes(1);
});

test('a session that is cleared while it loads does not come back', async () => {
  await AsyncStorage.setItem(SESSION_INFO_KEY, JSON.stringify({ id: 'old', timestamp: now }));
  const core = new AppSessionCore();
  const loading = core.load();
  core.clear();
  expect((await loading).id).not.toBe('old');
});
