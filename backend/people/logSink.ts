import type { Feature } from '../server/Feature';
import { newId } from '../server/newId';

/**
 * What the application tells and never asks back. The answer holds no `data`: some callers take any list for
 * an answer. The reports themselves stand in `GET /__local/requests`.
 */
const paths = [
  // The device and the installation
  'POST /backend/installation',
  'POST /backend/users/device-model-info',
  'POST /backend/users/notification-enabled',
  'POST /backend/users/v2/appsflyer',

  // What the user tells the shop
  'POST /backend/users/feedback/item-report',

  // What the user saw and pressed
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

  // Missions of the farming game
  'PATCH /grovio-v2-backend/api/v1/searching/complete',
  'PUT /grovio-backend/games/update/update-date',

  // The services
  'PUT /kesho-backend/user/recordLeftAt',
  'PUT /backend/treasureHunt/recordLeftAt',
  'POST /shorts-backend/users/contacts',

  // Advertisements
  'POST /ads/api/v2/ads/events',
  'POST /backend/ad/cpm/impression-increment',
  'POST /backend/appLovin/ad-event-log',
  'POST /backend/appLovin/ad-revenue-log',
  'POST /backend/adMob/ad-event-log',
  'POST /backend/adMob/ad-revenue-log',
];

/** Handlers that accept a report and do nothing. */
export const acceptReports = (paths: string[]) =>
  Object.fromEntries(paths.map((path) => [path, () => ({})]));

export const logSinkFeature = (): Feature => ({
  rest: {
    ...acceptReports(paths),
    'PUT /backend/users/team-deals/feeds': () => ({ status: 200 }),
    // Later reports name it by its id.
    'PUT /backend/users/log-reward-share-link/received': () => ({
      status: 200,
      data: { _id: newId() },
    }),
  },
});
