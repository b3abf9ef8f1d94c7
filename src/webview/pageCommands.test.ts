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
  ['ignores a URL without a command', [page], []],
  [
    'runs a command once if the same change is reported three times',
    [push('사과'), push('사과'), push('사과')],
    ['사과'],
  ],
  [
    'runs the same command again after `duplicateWindowMs`',
    [push('A'), 300, push('A')],
    ['A', 'A'],
  ],
  [
    'runs the same command again after a different one',
    [push('A'), `${page}#gpsPermission.`, push('A')],
    ['A', 'gps', 'A'],
  ],
  [
    'runs a command without `duplicateWindowMs` each time',
    [`${page}#openLoginModal.`, `${page}#openLoginModal.`],
    ['login', 'login'],
  ],
  [
    'runs two commands if the first one allows further commands',
    [`${page}#gpsPermission.#vibrate.`],
    ['gps', 'vibrate'],
  ],
  [
    'runs only the first command if it allows no further ones',
    [`${page}#openLoginModal.#vibrate.`],
    ['login'],
  ],
  ['ignores a command with an invalid argument', [`${page}#push.{`, `${page}#push.%E0%A4%A`], []],
])('%s', (_label, events, expected) => {
  const obey = createCommandRunner();
  for (const event of events) {
    if (typeof event === 'number') jest.advanceTimersByTime(event);
    else obey(event, { table: commands });
  }
  expect(run.mock.calls.flat()).toEqual(expected);
});

test('ignores commands during the pause after a URL change', () => {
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
