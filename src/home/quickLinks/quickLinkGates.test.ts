/*
 * Checks for each entry of `services` that its mark alone opens its link while the A/B ratio keeps
 * the links closed.
 */
import { UserStore } from '../../stores/UserStore';
import { quickLinkGates } from './quickLinkGates';

const services = {
  webtoons: ['wempaQuickLink', 'wempaOn'],
  games: ['isJolvyBrainTeaserQuickLinkOn', 'jolvyBrainTeaserOn'],
  dramas: ['isDramaQuickLinkOn', 'dramaOn'],
} as const;

test.each(Object.entries(services))(
  "a flag in the user's `permanentMarks` enables the quick link for %s",
  (service, [, markName]) => {
    const closed = Object.values(services).map(([name]) => ({ [name]: true, abRatio: [100] }));
    UserStore.setToggles(closed);
    // Names come out in the order in which `quickLinkGates` declares them, and the expectations
    // rely on that order.
    const open = () =>
      Object.entries(quickLinkGates()).flatMap(([name, isEnabled]) => (isEnabled ? name : []));
    UserStore.changeUserInfo({ _id: 'me', permanentMarks: {} });
    expect(open()).toEqual([]);
    UserStore.changeUserInfo({ permanentMarks: { [markName]: true } });
    expect(open()).toEqual([service]);
    // Staff don't need a flag to see the quick links.
    UserStore.changeUserInfo({ permanentMarks: {}, isVesmaTeam: true });
    // `mart` is open although `closed` has no toggle for it, because staff skip that check.
    expect(open()).toEqual(['mart', 'webtoons', 'games', 'dramas']);
  },
);
