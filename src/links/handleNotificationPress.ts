import { when } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import type { PushData } from '../platform/push';
import { UserStore } from '../stores/UserStore';
import { decodeLink } from './decodeLink';
import { receiveNotificationLink } from './pendingLink';

async function reportNotificationPress(id: string) {
  await when(() => Boolean(UserStore.userId));
  BackendApis.newRecordPushNotificationClick(id);
  BackendApis.userPushClickLogging(id);
}

export function handleNotificationPress({ url }: PushData): void {
  const id = decodeLink(url)?.pairs.newPushNotificationId;
  if (id) reportNotificationPress(String(id));
  receiveNotificationLink(url);
}
