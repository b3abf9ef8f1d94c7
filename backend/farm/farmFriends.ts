/*
 * Connects players of the farming game through invitation links. Every link carries the inviter's
 * id, and `farmInvitations` stores who accepted whom under the kinds 'friend', 'puppy' and
 * 'visit'. Friendship is mutual and limited in number, while a first visit earns the inviter
 * water.
 */
import type { Database } from '../database/createDatabase';
import { koreanDateOf } from '../seeds/koreanDays';
import { type ApiRequest, type Feature, requireUser } from '../server/Feature';
import { addFarmSupplies } from './farm';

const maxFriends = 10;
/** Grams of water that a user gets for each member who opens the game through the user's link. */
const waterForVisit = 50;

export function farmFriendFeature({ accounts, clock, farmInvitations }: Database): Feature {
  // An inviter who still has to log in counts as not found. A missing id becomes the text
  // 'undefined' and is looked up like any other.
  const findInviter = ({ body }: ApiRequest) => {
    const inviter = accounts.findById(String(body.zumivoInvitorId));
    return inviter?.needsLogin ? undefined : inviter;
  };
  const hasMaxFriends = (...[user]: Parameters<typeof farmInvitations.getFriends>) =>
    farmInvitations.getFriends(user).length >= maxFriends;

  /** Returns a status (see `invitationResults` in src/links/openFarm.ts). */
  const befriend = (request: ApiRequest) => {
    const user = requireUser(request);
    const inviter = findInviter(request);
    // The order decides which status is reported. Existing friendships come before the limits, so
    // two friends with full lists get 205 or 206 and not 202.
    if (!inviter) return 208;
    if (inviter === user) return 204;
    // The inviter is the first argument: 205 means that the user accepted this invitation before,
    // 206 that the inviter once accepted the user's.
    if (farmInvitations.has('friend', inviter, user)) return 205;
    if (farmInvitations.has('friend', user, inviter)) return 206;
    // If both lists are full, the user's own is reported.
    if (hasMaxFriends(user)) return 202;
    if (hasMaxFriends(inviter)) return 203;
    farmInvitations.add('friend', inviter, user);
    // The friendship is stored in both cases; 207 tells the app that the user still has to log in.
    return user.needsLogin ? 207 : 201;
  };

  return {
    rest: {
      'GET /grovio-backend/games/common/get-share-type-list': () => ({
        data: { shareTypeList: ['GrovioDefaultInvite', 'GrovioQRBonus'] },
      }),
      'PUT /grovio-backend/games/gganbu/invite-gganbu': (request) => ({
        status: befriend(request),
      }),
      /** For links that invite a former farm friend back. */
      'PUT /grovio-backend/games/left-gganbu/invite': (request) => {
        // The status is dropped, so a refused invitation gets the same answer as an accepted one.
        befriend(request);
        return {};
      },
      'PUT /grovio-backend/games/puppy/invite': (request) => {
        const inviter = findInviter(request);
        // The result of `add` tells whether the invitation is new. An unknown inviter and a
        // repeated visit both give 'normal'.
        const isNew = inviter && farmInvitations.add('puppy', inviter, requireUser(request));
        return { status: 200, data: { msg: isNew ? 'puppySuccess' : 'normal' } };
      },
      'GET /grovio-backend/games/gganbu/get-gganbu-list': (request) =>
        farmInvitations
          .getFriends(requireUser(request))
          .map(({ _id, userName }) => ({ _id, userName })),
      'GET /grovio-backend/games/last-visited-gganbu': (request) => ({
        status: 200,
        data: farmInvitations.getFriends(requireUser(request)).at(-1)?._id ?? '',
      }),
      /** Members whose first visit through this user's link was today. */
      'GET /grovio-backend/games/get-invite-list': (request) =>
        farmInvitations
          .findAccepted(requireUser(request), 'visit')
          .filter(({ createdAt }) => koreanDateOf(createdAt) === koreanDateOf(clock.now()))
          .map(({ invitee }) => ({
            userThumbnailUImageUri: invitee.thumbnailUserImageUri,
            water: waterForVisit,
          })),
      'GET /grovio-backend/games/get-daily-invite-info': () => ({
        dailyInviteInfo: { maxInviteCount: 3 },
      }),
      /** Rewards the inviter when a member opens the farm through the inviter's link for the first time. */
      'PUT /grovio-backend/games/local/visit': (request) => {
        const user = requireUser(request);
        const inviter = findInviter(request);
        // `add` comes last, because it records the visit. A user who isn't logged in leaves no
        // record, so a visit after the login can still count as the first, and a repeated one adds
        // no water.
        if (!user.needsLogin && inviter && farmInvitations.add('visit', inviter, user))
          addFarmSupplies(inviter, { water: waterForVisit });
        return { status: 200 };
      },
    },
  };
}
