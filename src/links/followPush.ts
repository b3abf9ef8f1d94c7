import { BackendApis } from '../net/BackendApis';
import type { PushData } from '../platform/push';
import { receivePressedLink } from './arrivingLinks';
import { readLink } from './readLink';

/** Tells that the notification was pressed, and opens what it leads to, as soon as the shop is open. */
export function followPush({ url }: PushData): void {
  const id = readLink(url)?.pairs.newPushNotificationId;
  if (id) {
    BackendApis.newRecordPushNotificationClick(String(id));
    BackendApis.userPushClickLogging(String(id));
  }
  receivePressedLink(url);
}
