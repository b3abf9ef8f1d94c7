import type { Database } from '../books/createDatabase';
import { koreanDateOf } from '../seeds/koreanDays';
import { type Call, type Feature, requireUser } from '../server/Backend';
import { addFarmSupplies } from './farm';

const maxFriends = 10;
/** Grams, for each friend who comes. */
const waterForVisit = 50;

/** Friends in the farming game, whom links bring together. */
export function farmFriends({ accounts, clock, farmInvitations }: Database): Feature {
  const inviterOf = ({ body }: Call) => {
    const inviter = accounts.with(String(body.zumivoInvitorId));
    return inviter?.needsLogin ? undefined : inviter;
  };
  const isFull = (...[user]: Parameters<typeof farmInvitations.friendsOf>) =>
    farmInvitations.friendsOf(user).length >= maxFriends;

  /** The page of the game has words for each status. */
  const befriend = (call: Call) => {
    const user = requireUser(call);
    const inviter = inviterOf(call);
    if (!inviter) return 208;
    if (inviter === user) return 204;
    if (farmInvitations.has('friend', inviter, user)) return 205;
    if (farmInvitations.has('friend', user, inviter)) return 206;
    if (isFull(user)) return 202;
    if (isFull(inviter)) return 203;
    farmInvitations.add('friend', inviter, user);
    return user.needsLogin ? 207 : 201;
  };

  return {
    rest: {
      'GET /grovio-backend/games/common/get-share-type-list': () => ({
        data: { shareTypeList: ['GrovioDefaultInvite', 'GrovioQRBonus'] },
      }),
      'PUT /grovio-backend/games/gganbu/invite-gganbu': (call) => ({ status: befriend(call) }),
      /** Whoever is called back is a friend again, or for the first time. */
      'PUT /grovio-backend/games/left-gganbu/invite': (call) => {
        befriend(call);
        return {};
      },
      'PUT /grovio-backend/games/puppy/invite': (call) => {
        const inviter = inviterOf(call);
        const isNew = inviter && farmInvitations.add('puppy', inviter, requireUser(call));
        return { status: 200, data: { msg: isNew ? 'puppySuccess' : 'normal' } };
      },
      'GET /grovio-backend/games/gganbu/get-gganbu-list': (call) =>
        farmInvitations
          .friendsOf(requireUser(call))
          .map(({ _id, userName }) => ({ _id, userName })),
      'GET /grovio-backend/games/last-visited-gganbu': (call) => ({
        status: 200,
        data: farmInvitations.friendsOf(requireUser(call)).at(-1)?._id ?? '',
      }),
      /** The friends of today. */
      'GET /grovio-backend/games/get-invite-list': (call) =>
        farmInvitations
          .by(requireUser(call), 'visit')
          .filter(({ at }) => koreanDateOf(at) === koreanDateOf(clock.now()))
          .map(({ invited }) => ({
            userThumbnailUImageUri: invited.thumbnailUserImageUri,
            water: waterForVisit,
          })),
      'GET /grovio-backend/games/get-daily-invite-info': () => ({
        dailyInviteInfo: { maxInviteCount: 3 },
      }),
      /** The game's page tells who has come by a link. */
      'PUT /grovio-backend/games/local/visit': (call) => {
        const user = requireUser(call);
        const inviter = inviterOf(call);
        if (!user.needsLogin && inviter && farmInvitations.add('visit', inviter, user))
          addFarmSupplies(inviter, { water: waterForVisit });
        return { status: 200 };
      },
    },
  };
}
