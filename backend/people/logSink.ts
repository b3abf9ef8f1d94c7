/*
 * Answers reporting requests so that they succeed without anything being stored. The route strings
 * become keys of a handler table, and two routes that need a particular answer are added by hand.
 * The handlers never look at the request, so they require no signed-in user and accept any body.
 */
import type { Feature } from '../server/Feature';
import { newId } from '../server/newId';

/** This backend accepts these requests and ignores them. */
const paths = [
  'POST /backend/installation',
  'POST /backend/users/device-model-info',
  'POST /backend/users/notification-enabled',
  'POST /backend/users/v2/appsflyer',

  'POST /backend/users/feedback/item-report',

  'POST /dockra/api/v1/logs',
  'POST /backend/users/event-log',
  'POST /backend/users/usages',
  'POST /backend/users/impressions',
  'PUT /backend/users/visits',
  'POST /backend/users/ad-visits',
  'PUT /backend/users/quick-link-click-log',
  'PUT /backend/users/first-impression-modal-user-feedback',
  'POST /backend/users/new-push-notification-clicks',
  'POST /backend/users/user-push-click-logging',
  'POST /backend/faq/logs',
  'POST /backend/common/shot-gun-project-log',
  'PUT /backend/games/log-ab-click',
  'POST /backend/users/error-logs',

  'PATCH /grovio-v2-backend/api/v1/searching/complete',
  'PUT /grovio-backend/games/update/update-date',

  'PUT /kesho-backend/user/recordLeftAt',
  'PUT /backend/treasureHunt/recordLeftAt',
  'POST /shorts-backend/users/contacts',

  'POST /ads/api/v2/ads/events',
  'POST /backend/ad/cpm/impression-increment',
  'POST /backend/appLovin/ad-event-log',
  'POST /backend/appLovin/ad-revenue-log',
  'POST /backend/adMob/ad-event-log',
  'POST /backend/adMob/ad-revenue-log',
];

/**
 * Turns route strings into a handler table: ['POST /a'] becomes { 'POST /a': () => ({}) }. Each
 * call answers with a new empty object.
 */
export const acceptReports = (paths: string[]) =>
  Object.fromEntries(paths.map((path) => [path, () => ({})]));

/**
 * The explicit routes follow the spread, so they would win if the same key were also added to the
 * list.
 */
export const logSinkFeature = (): Feature => ({
  rest: {
    ...acceptReports(paths),
    'PUT /backend/users/team-deals/feeds': () => ({ status: 200 }),
    // The app sends this id back when the user buys the shared product.
    'PUT /backend/users/log-reward-share-link/received': () => ({
      status: 200,
      data: { _id: newId() },
    }),
  },
});
