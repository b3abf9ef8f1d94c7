import { AB } from '../stores/experiments/legacyAB';
import { UserStore } from '../stores/UserStore';

interface Game {
  /** Name of the backend's toggle. */
  toggle: string;
  /** A/B test that admits users without the `mark`. */
  testName?: string;
  /** Used if the toggle has no `abRatio`. */
  defaultRatio?: number[];
  /** Permanent mark of users who followed a link to the game. */
  mark?: string;
}

/** Each game with a part of its page's path. The last row matches all other pages. */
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

/** Returns whether the game at this URL is available to the user. Use it in an `observer`. */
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
