import { when } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import type { PushData } from '../platform/push';
import { UserStore } from '../stores/UserStore';
import { receivePressedLink } from './arrivingLinks';
import { readLink } from './readLink';

/** Tells that the notification was pressed, once it is known by whom. */
async function reportPress(id: string) {
  await when(() => Boolean(UserStore.userId));
  BackendApis.newRecordPushNotificationClick(id);
  BackendApis.userPushClickLogging(id);
}

/** Opens what the pressed notification leads to, as soon as the shop is open. */
export function followPush({ url }: PushData): void {
  const id = readLink(url)?.pairs.newPushNotificationId;
  if (id) reportPress(String(id));
  receivePressedLink(url);
}
