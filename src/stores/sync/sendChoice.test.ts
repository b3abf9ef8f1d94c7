/*
 * Checks on fake time that a choice without a response is tried again after a delay, and that a
 * later choice for the same subject ends that delay.
 */
import { discardChoice, sendChoice } from './sendChoice';

jest.mock('./choiceRetryDelayMs', () => jest.requireActual('./choiceRetryDelayMs'));
beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

// The first try fails at once, so this passes only if the second one starts after the two offline
// seconds.
test('a choice is saved even if the network is gone for two seconds', async () => {
  let isOnline = false;
  const choice = sendChoice('consent', async () => (isOnline ? 'saved' : undefined));
  await jest.advanceTimersByTimeAsync(2000);
  isOnline = true;
  await jest.runAllTimersAsync();
  expect(await choice).toBe('saved');
});

test.each([
  ['', () => {}],
  [' after `discardChoice`', discardChoice],
])("a choice%s doesn't wait for the retry of an earlier one", async (_case, discard) => {
  const sendLostChoice = jest.fn(async () => undefined);
  const lostChoice = sendChoice('card', sendLostChoice);
  await jest.advanceTimersByTimeAsync(1000);
  discard('card');
  // The fake time stands still, so that a delay would never end.
  expect(await sendChoice('card', async () => 'saved')).toBe('saved');
  // The earlier choice is no longer the latest when its delay ends, so its second try sends
  // nothing.
  expect(await lostChoice).toBeUndefined();
  expect(sendLostChoice).toHaveBeenCalledTimes(1);
});
