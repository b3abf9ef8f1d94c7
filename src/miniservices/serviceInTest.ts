import type { ComponentType } from 'react';
import { AppConfig } from '../config/AppConfig';
import * as shortLinks from '../links/shortLinkService';
import * as clipboard from '../platform/clipboard';
import * as question from '../platform/confirm';
import * as contacts from '../platform/contacts';
import * as dialogs from '../platform/dialogs';
import * as kakaoShare from '../platform/kakaoShare';
import * as links from '../platform/links';
import * as permissions from '../platform/permissions';
import * as shareSheet from '../platform/shareSheet';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';
import { renderHostInTest } from '../webview/renderHostInTest';

// Signs in a user with access to the services, and grants all permissions.
beforeEach(() => {
  jest.spyOn(shortLinks, 'shorten').mockResolvedValue(`${AppConfig.shortLinkUrl}/short`);
  jest.spyOn(clipboard, 'writeClipboard').mockResolvedValue(true);
  jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  jest.spyOn(kakaoShare, 'shareKakaoMessage').mockResolvedValue();
  jest.spyOn(links, 'openAppSettings').mockResolvedValue();
  jest.spyOn(links, 'openOutside').mockResolvedValue();
  jest.spyOn(shareSheet, 'shareText').mockResolvedValue(true);
  jest.spyOn(permissions, 'checkPermission').mockResolvedValue('granted');
  jest.spyOn(permissions, 'requestPermission').mockResolvedValue('granted');
  jest.spyOn(question, 'confirm').mockResolvedValue(true);
  jest.spyOn(contacts, 'readContacts').mockResolvedValue([
    { givenName: '하나', familyName: '김', phoneNumbers: [{ label: '', number: '010-1' }] },
    { givenName: '나', familyName: '', phoneNumbers: [{ label: '', number: '010-2' }] },
  ]);
  AuthStore.setToken('secret');
  UserStore.changeUserInfo({ _id: 'user', needsLogin: false, phoneNumber: '0102' });
  const abRatio = [0, 100];
  UserStore.setToggles([
    { isKeshoOn: true, abRatio },
    { isWatermelonQuickLinkOn: true, abRatio },
    { shorts: true },
  ]);
});

export const watermelonGameParams = {
  eventPageMapping: { redirectUrl: `${AppConfig.webUrl}/watermelon/?token=old` },
};

const targetScreens = [
  'CouponListScreen',
  'MainBottomTabNavigator',
  'NubeloScreen',
  'PemziPurchaseScreen',
  'PemziWinnerDealScreen',
  'ShortsPurchaseScreen',
];

/** Opens the screen of a service with its page already loaded. */
export function openService(name: string, Host: ComponentType, params: object = {}) {
  const page = renderHostInTest(name, Host, params, targetScreens);
  const { uri, headers } = page.webView().source;
  page.goTo(uri);
  page.messages.length = 0;
  const receivedMessages = page.messages as { type?: string; [member: string]: unknown }[];
  return {
    ...page,
    receivedMessages,
    uri,
    headers,
    types: () => receivedMessages.map(({ type }) => type),
  };
}

export const createCommandFragment = (marker: string, argument: object) =>
  marker + encodeURIComponent(JSON.stringify(argument));
