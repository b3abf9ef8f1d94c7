import { loadLatest } from './loadLatest';

let stored: { value: string };
let resolvers: ((value?: string) => void)[];
const change = (value: string) => {
  stored = { value };
};
const load = () =>
  loadLatest(
    () => stored,
    () => new Promise<string | undefined>((resolve) => resolvers.push(resolve)),
    change,
  );
beforeEach(() => {
  change('start');
  resolvers = [];
});
const resolve = async (index: number, value?: string) => {
  resolvers[index]!(value);
  await new Promise(setImmediate);
};

test('the response to the latest request wins', async () => {
  const loads = [load(), load(), load()];
  await resolve(1, 'second');
  await resolve(0, 'first');
  expect(stored.value).toBe('second');
  await resolve(2, 'third');
  expect(stored.value).toBe('third');
  expect(await Promise.all(loads)).toEqual([true, true, true]);
  expect(resolvers).toHaveLength(3);
});

test("a response can't overwrite a later local change", async () => {
  const loads = [load(), load()];
  await resolve(0, 'first');
  change('changed');
  await resolve(1, 'second');
  expect(stored.value).toBe('changed');
  await resolve(2, 'knows of the change');
  expect(stored.value).toBe('knows of the change');
  expect(await Promise.all(loads)).toEqual([true, true]);
});

test('stores the response to an earlier request if the latest request fails', async () => {
  const loads = [load(), load()];
  await resolve(1);
  await resolve(0, 'first');
  expect(stored.value).toBe('first');
  expect(await Promise.all(loads)).toEqual([true, false]);
});
