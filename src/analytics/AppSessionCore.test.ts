import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppSessionCore, SESSION_EXPIRATION_MS, SESSION_INFO_KEY } from './AppSessionCore';

const now = Date.parse('2024-01-31T09:00:00Z');
jest.spyOn(Date, 'now').mockReturnValue(now);
const readPersisted = async () =>
  JSON.parse((await AsyncStorage.getItem(SESSION_INFO_KEY)) ?? 'null');

afterEach(() => AsyncStorage.clear());

test.each([
  [
    'continues the session after less than 30 minutes of inactivity',
    { id: 'old', timestamp: now - SESSION_EXPIRATION_MS + 1 },
    true,
  ],
  ['continues the session if the clock was set back', { id: 'old', timestamp: now + 5000 }, true],
  [
    'starts a new session after 30 minutes of inactivity',
    { id: 'old', timestamp: now - SESSION_EXPIRATION_MS },
    false,
  ],
  ['starts a new session if the stored session has no time', { id: 'old' }, false],
  ['starts a new session if the stored session has no id', { timestamp: now }, false],
  ['starts a new session if the stored session is invalid JSON', 'no JSON', false],
])('%s', async (_label, stored, goesOn) => {
  const text = typeof stored === 'string' ? stored : JSON.stringify(stored);
  await AsyncStorage.setItem(SESSION_INFO_KEY, text);
  const { id } = await new AppSessionCore().load();
  expect(id === 'old').toBe(goesOn);
  expect(id).not.toBe('');
  expect(await readPersisted()).toEqual({ id, timestamp: now });
});

test('concurrent calls read the storage only once', async () => {
  const reads = jest.mocked(AsyncStorage.getItem);
  reads.mockClear();
  const core = new AppSessionCore();
  core.preload();
  const [first, second] = await Promise.all([core.getSessionId(), core.getSessionId()]);
  expect(first).toBe(second);
  expect(reads).toHaveBeenCalledTimes(1);
});

test('`clear` discards a session that is still loading', async () => {
  await AsyncStorage.setItem(SESSION_INFO_KEY, JSON.stringify({ id: 'old', timestamp: now }));
  const core = new AppSessionCore();
  const loading = core.load();
  core.clear();
  expect((await loading).id).not.toBe('old');
});
