/*
 * Loads event pages and other content from the app's backend and records visits and browsing
 * rewards there. The two webtoon methods use a client for a different backend.
 */
import { createServiceClient } from '../service';

const { get, post, withOptionalBody } = createServiceClient('backendUrl');
const webtoons = createServiceClient('wempaBackendUrl');

/** The web page to open for an event. The backend can replace the page at any time. */
export interface EventPage {
  redirectUrl: string;
  eventPageName?: string;
  [member: string]: unknown;
}

export const contents = {
  getEventPageMapping: (eventPageName: string) =>
    get<EventPage>('/event-page-mapping', { eventPageName }),
  loadContents: () => get<object[]>('/contents/load-contents'),
  getHotIssueContents: () => get<{ topBannerText?: string }>('/common/hot-issue/contents'),
  recordShotGunEventLog: (screen = '', action = '', description = '') =>
    post('/common/shot-gun-project-log', { screen, action, description }),
  // `route` becomes a single path segment. Encoding keeps a slash in it from adding another one:
  // `a/b` gives `/a%2Fb/browsing/reward`.
  handleBrowsingReward: ({ payload, route }: { payload?: unknown; route: string }) =>
    withOptionalBody.put.idempotent(`/${encodeURIComponent(route)}/browsing/reward`, { payload }),

  getToonKakaoPayPurchaseLog: (impUid: string, orderId: string) =>
    webtoons.get<{ status: string }>('/toons/kakao/purchase-log', { impUid, orderId }),
  // An object is nested, not unpacked: `{ type: 'x' }` is sent as `{ missionType: { type: 'x' }
  // }`.
  giveWempaMissionReward: (missionType: string | { type: string }) =>
    webtoons.put.idempotent('/toons/mission/giveReward', { missionType }),
};
