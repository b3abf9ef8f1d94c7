import { createCommandRunner, type PageCommand } from './pageCommands';

const run = jest.fn();
const commands: PageCommand[] = [
  { marker: '#openLoginModal.', run: () => run('login') },
  { marker: '#push.', hasArgument: true, duplicateWindowMs: 300, run: ({ screen }) => run(screen) },
  {
    marker: '#gpsPermission.',
    duplicateWindowMs: 500,
    allowsFurtherCommands: true,
    run: () => run('gps'),
  },
  { marker: '#vibrate.', allowsFurtherCommands: true, run: () => run('vibrate') },
];
const page = 'https://event.example/check-in?token=t';
const push = (screen: string) => `${page}#push.${encodeURIComponent(JSON.stringify({ screen }))}`;

beforeEach(() => {
  jest.useFakeTimers();
  run.mockClear();
});

test.each<[string, (string | number)[], string[]]>([
  ['an address without a command', [page], []],
  ['one change that is reported three times', [push('사과'), push('사과'), push('사과')], ['사과']],
  ['the same command after its time', [push('A'), 300, push('A')], ['A', 'A']],
  [
    'another command in between, which sets the first one free',
    [push('A'), `${page}#gpsPermission.`, push('A')],
    ['A', 'gps', 'A'],
  ],
  [
    'a command without a guard',
    [`${page}#openLoginModal.`, `${page}#openLoginModal.`],
    ['login', 'login'],
  ],
  [
    'two commands of which the first lets the search go on',
    [`${page}#gpsPermission.#vibrate.`],
    ['gps', 'vibrate'],
  ],
  [
    'two commands of which the first ends the search',
    [`${page}#openLoginModal.#vibrate.`],
    ['login'],
  ],
  ['an argument that is none', [`${page}#push.{`, `${page}#push.%E0%A4%A`], []],
])('%s', (_label, events, expected) => {
  const obey = createCommandRunner();
  for (const event of events) {
    if (typeof event === 'number') jest.advanceTimersByTime(event);
    else obey(event, { table: commands });
  }
  expect(run.mock.calls.flat()).toEqual(expected);
});

test('a burst of changes counts as one where a page asks for that', () => {
  const obey = createCommandRunner();
  const pauseAfter = (address: string) => (address.includes('#vibrate') ? 0 : 300);
  const change = (address: string) => obey(address, { table: commands, pauseAfter });
  change(page);
  change(push('A'));
  jest.advanceTimersByTime(300);
  change(`${page}#vibrate.`);
  change(push('B'));
  expect(run.mock.calls.flat()).toEqual(['vibrate', 'B']);
});
