import { AB } from '../stores/experiments/legacyAB';
import { UserStore } from '../stores/UserStore';

interface Game {
  toggle: string;
  testName?: string;
  defaultRatio?: number[];
  /** Field of `permanentMarks`. Users with this field can play even if they aren't in the experiment. */
  mark?: string;
}

/** Games by a part of their URL. If several parts match, the first one wins. The last entry matches every URL. */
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

/** Returns whether the user can play the game at this URL. Use this function in an `observer`. */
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
