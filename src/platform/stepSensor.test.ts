let mockStep: (event: { steps: number }) => void;
const mockStored = new Map<string, string>();

jest.unmock('./stepSensor');
jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({
    addListener: (_event: string, listener: typeof mockStep) => {
      mockStep = listener;
      // The sensor reports one step as soon as a listener is added.
      listener({ steps: 1 });
      return { remove: () => {} };
    },
  }),
}));
jest.mock('./storage', () => ({
  readStored: async (key: string) => mockStored.get(key) ?? null,
  writeStored: async (key: string, text: string) => void mockStored.set(key, text),
}));

beforeEach(() => {
  mockStored.clear();
  jest.useFakeTimers({ now: new Date('2030-01-10T22:00:00+09:00') });
});
afterEach(() => jest.useRealTimers());

/** `walk` sets the total of the phone's sensor, and returns the step count that the app shows. */
async function open() {
  jest.resetModules();
  const { stepSensor } = require('./stepSensor') as typeof import('./stepSensor');
  let lastCount = 0;
  stepSensor!.addListener(({ count }) => {
    lastCount = count;
  });
  stepSensor!.start();
  await jest.advanceTimersByTimeAsync(0);
  return {
    sensor: stepSensor!,
    walk: async (steps: number) => {
      mockStep({ steps: 1 + steps });
      await jest.advanceTimersByTimeAsync(0);
      return lastCount;
    },
    lastCount: () => lastCount,
  };
}

test('counts steps per day and user, even after a restart', async () => {
  const first = await open();
  expect(await first.walk(10)).toBe(10);
  expect(await first.walk(25)).toBe(25);

  const second = await open();
  expect(second.lastCount()).toBe(25);
  expect(await second.walk(5)).toBe(30);
  second.sensor.stop();
  second.sensor.start();
  expect(await second.walk(3)).toBe(33);
  // Simulates a sensor that has stopped sending events.
  mockStep = () => {};
  second.sensor.start();
  expect(await second.walk(4)).toBe(37);

  // Another user of the same phone isn't rewarded for these steps.
  second.sensor.setUser('friend');
  expect(await second.walk(5)).toBe(1);
  second.sensor.setUser('');
  expect(await second.walk(5)).toBe(37);

  jest.setSystemTime(new Date('2030-01-11T00:10:00+09:00'));
  expect(await second.walk(9)).toBe(4);
});
