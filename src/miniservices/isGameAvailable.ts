import { AB } from '../stores/experiments/legacyAB';
import { UserStore } from '../stores/UserStore';

interface Game {
  /** The server's switch. */
  toggle: string;
  /** Who comes in without a mark. */
  testName?: string;
  /** For a switch that names none. */
  defaultRatio?: number[];
  /** Whoever came by a link has it. */
  mark?: string;
}

/** By a part of the address of its page. Any other page is the treasure hunt's. */
const games: [part: string, game: Game][] = [
  [
    '/watermelon',
    {
      toggle: 'isWatermelonQuickLinkOn',
      testName: 'watermelon1110',
      defaultRatio: [100],
      mark: 'watermelonOn',
    },
  ],
  ['/frundle', { toggle: 'isFrundleQuickLinkOn' }],
  [
    '',
    { toggle: 'isTreasureHuntQuickLinkOn', testName: 'treasureHunt0926', mark: 'treasureHuntOn' },
  ],
];

/** Whether the game at this address is open to the user. Observers only. */
export function isGameAvailable(url = ''): boolean {
  const { _id, isVesmaTeam, permanentMarks } = UserStore.userInfo;
  const path = url.split('?')[0]!;
  const {
    toggle: name,
    testName,
    defaultRatio,
    mark,
  } = games.find(([part]) => path.includes(part))![1];
  const toggle = UserStore.toggles.find((each) => each[name]);
  if (!testName) return toggle !== undefined;
  if (isVesmaTeam) return true;
  if (!toggle) return false;
  return (
    Boolean(mark && permanentMarks?.[mark]) ||
    AB(_id, testName, toggle.abRatio ?? defaultRatio) === 'b'
  );
}
