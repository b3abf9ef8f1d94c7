import { loadLatest } from './loadLatest';

let held: { word: string };
let asked: ((word?: string) => void)[];
const change = (word: string) => {
  held = { word };
};
const load = () =>
  loadLatest(
    () => held,
    () => new Promise<string | undefined>((answer) => asked.push(answer)),
    change,
  );
beforeEach(() => {
  change('start');
  asked = [];
});
const answer = async (place: number, word?: string) => {
  asked[place]!(word);
  await new Promise(setImmediate);
};

test('answers come in any order, and the one that was asked for last stays', async () => {
  const loads = [load(), load(), load()];
  await answer(1, 'second');
  await answer(0, 'first');
  expect(held.word).toBe('second');
  await answer(2, 'third');
  expect(held.word).toBe('third');
  expect(await Promise.all(loads)).toEqual([true, true, true]);
  expect(asked).toHaveLength(3);
});

test('what changes here stays until an answer comes that was asked for afterwards', async () => {
  const loads = [load(), load()];
  await answer(0, 'first');
  change('changed');
  await answer(1, 'second');
  expect(held.word).toBe('changed');
  await answer(2, 'knows of the change');
  expect(held.word).toBe('knows of the change');
  expect(await Promise.all(loads)).toEqual([true, true]);
});

test('without an answer everything stays, and the next one counts', async () => {
  const loads = [load(), load()];
  await answer(1);
  await answer(0, 'first');
  expect(held.word).toBe('first');
  expect(await Promise.all(loads)).toEqual([true, false]);
});
