/*
 * Checks which users may open which game, using the real stores and the real A/B function. Each
 * case sets the user's marks and one toggle, then asks about a URL. A second test covers staff,
 * who skip the toggles of the games that have an experiment.
 */
import { AppConfig } from '../config/AppConfig';
import { UserStore } from '../stores/UserStore';
import { isGameAvailable } from './isGameAvailable';

test.each([
  [
    'the onion game is closed to users outside the test group',
    '/watermelon',
    { isWatermelonQuickLinkOn: true },
    {},
    false,
  ],
  [
    'the onion game is open to users who followed a link to it',
    '/watermelon',
    { isWatermelonQuickLinkOn: true },
    { watermelonOn: true },
    true,
  ],
  [
    'the onion game is closed without its toggle',
    '/watermelon',
    { isTreasureHuntQuickLinkOn: true },
    { watermelonOn: true },
    false,
  ],
  ['the word game is open with its toggle', '/frundle', { isFrundleQuickLinkOn: true }, {}, true],
  [
    'the word game is closed without its toggle',
    '/frundle',
    { isWatermelonQuickLinkOn: true },
    {},
    false,
  ],
  [
    'the treasure hunt is open to users who followed a link to it',
    '/treasureHunt',
    { isTreasureHuntQuickLinkOn: true },
    { treasureHuntOn: true },
    true,
  ],
])('%s', (_label, path, toggle, permanentMarks, isOpen) => {
  UserStore.changeUserInfo({ permanentMarks });
  // This ratio keeps the user out of group `b`, so a game with an experiment can only open through
  // its mark. The word game has no experiment and ignores the ratio.
  UserStore.setToggles([{ ...toggle, abRatio: [100, 0] }]);
  // The query is added to show that only the part of the URL before `?` counts.
  expect(isGameAvailable(`${AppConfig.webUrl}${path}?a=1`)).toBe(isOpen);
});

test('staff can open the onion game and the treasure hunt even if the toggles of these games are off', () => {
  UserStore.changeUserInfo({ isVesmaTeam: true });
  UserStore.setToggles([]);
  // The word game stays closed because a game without a test name is decided by its toggle alone,
  // before the staff check is reached.
  expect(['/watermelon', '/treasureHunt', '/frundle'].map(isGameAvailable)).toEqual([
    true,
    true,
    false,
  ]);
});
