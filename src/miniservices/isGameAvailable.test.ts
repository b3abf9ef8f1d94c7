import { AppConfig } from '../config/AppConfig';
import { UserStore } from '../stores/UserStore';
import { isGameAvailable } from './isGameAvailable';

test.each([
  ['/watermelon', { isWatermelonQuickLinkOn: true }, {}, false],
  ['/watermelon', { isWatermelonQuickLinkOn: true }, { watermelonOn: true }, true],
  ['/watermelon', { isTreasureHuntQuickLinkOn: true }, { watermelonOn: true }, false],
  ['/frundle', { isFrundleQuickLinkOn: true }, {}, true],
  ['/frundle', { isWatermelonQuickLinkOn: true }, {}, false],
  ['/treasureHunt', { isTreasureHuntQuickLinkOn: true }, { treasureHuntOn: true }, true],
])(
  "%s with the toggle %j and the user's marks %j is available: %p",
  (path, toggle, permanentMarks, isOpen) => {
    UserStore.changeUserInfo({ permanentMarks });
    UserStore.setToggles([{ ...toggle, abRatio: [100, 0] }]);
    expect(isGameAvailable(`${AppConfig.webUrl}${path}?a=1`)).toBe(isOpen);
  },
);

test('staff can open the onion game and the treasure hunt before others', () => {
  UserStore.changeUserInfo({ isVesmaTeam: true });
  UserStore.setToggles([]);
  expect(['/watermelon', '/treasureHunt', '/frundle'].map(isGameAvailable)).toEqual([
    true,
    true,
    false,
  ]);
});
