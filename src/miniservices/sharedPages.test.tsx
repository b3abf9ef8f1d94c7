/*
 * Runs one round trip per service: a simulated web page asks its host to share something, and
 * following the resulting link in a freshly rendered shop has to open the same screen. The link
 * shortener and the share sheet are mocked, so the test reads the long link from the shortener's
 * arguments instead of resolving a short one. Both halves use the same test backend and the same
 * signed-in session.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import {
  closeEverything,
  followLink,
  getOpenScreens,
  renderShopInTest,
} from '../links/renderShopInTest';
import { shorten } from '../links/shortLinkService';
import { shareText } from '../platform/shareSheet';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { startSessionForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { renderHostInTest } from '../webview/renderHostInTest';
import { Drama } from './Drama';
import { Jolvy } from './Jolvy';
import { KeshoScreen } from './KeshoScreen';
import { LokriScreen } from './LokriScreen';
import { NubeloScreen } from './NubeloScreen';
import { PemziScreen } from './PemziScreen';
import { ShortsScreen } from './ShortsScreen';
import { TreasureHuntWeb } from './TreasureHuntWeb';
import { ViralScreen } from './ViralScreen';

// Spreading the actual module keeps its other exports real, so just the call that creates a short
// link is replaced.
jest.mock('../links/shortLinkService', () => ({
  ...jest.requireActual('../links/shortLinkService'),
  shorten: jest.fn(),
}));
jest.mock('../platform/shareSheet', () => ({ shareText: jest.fn(async () => true) }));

const backend = testBackend();

// Columns: screen name, which is also what the last assertion looks for; host component; message
// type, or a URL fragment prefix if it starts with `#`; and the `shareType` that the page sends.
test.each<[string, ComponentType, string, string]>([
  ['Drama', Drama, 'share', 'a'],
  ['Jolvy', Jolvy, 'share', 'Jolvy_a'],
  ['KeshoScreen', KeshoScreen, 'share', 'Kesho_a'],
  ['LokriScreen', LokriScreen, 'openShare', 'a'],
  ['NubeloScreen', NubeloScreen, 'openShare', 'a'],
  ['PemziScreen', PemziScreen, 'share', 'Pemzi_a'],
  ['ShortsScreen', ShortsScreen, '#shareLink.', 'shareVideo'],
  ['TreasureHuntWeb', TreasureHuntWeb, 'share', 'TreasureHunt_a'],
  ['ViralScreen', ViralScreen, 'openShare', 'a'],
])('a link that was shared from %s opens the same service', async (...service) => {
  const [name, Host, shareMessage, shareType] = service;
  setUpRequestSession();
  await startSessionForTest(backend);
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const abRatio = [0, 100];
  const toggles = { isKeshoOn: true, isTreasureHuntQuickLinkOn: true, shorts: true, abRatio };
  UserStore.setToggles([toggles]);
  jest.mocked(shorten).mockResolvedValue(`${AppConfig.shortLinkUrl}/a`);
  const eventPageMapping = { redirectUrl: `${AppConfig.webUrl}/treasureHunt/` };
  const page = renderHostInTest(name, Host, { eventPageMapping });
  const { uri } = page.webView().source;
  page.goTo(uri);
  const request = { shareType, title: '같이 해요', path: '/invite' };
  // `ShortsScreen` gets its request through navigation: `#shareLink.` plus the encoded JSON is
  // appended to the page's address. The other rows post a message that carries the request under
  // both `data` and `payload`, so a host can read either key.
  if (shareMessage.startsWith('#'))
    page.goTo(uri + shareMessage + encodeURIComponent(JSON.stringify(request)));
  else await page.sendMessage({ type: shareMessage, data: request, payload: request });
  await act(async () => {});
  expect(shareText).toHaveBeenCalledWith(expect.stringContaining('같이 해요'));
  const [link] = jest.mocked(shorten).mock.lastCall!;
  screen.unmount();

  await renderShopInTest(backend);
  // Without this, a screen that was already open could satisfy the final `toContain` even if the
  // link led nowhere.
  await act(closeEverything);
  await followLink(link);
  await waitFor(() => expect(getOpenScreens()).toContain(name));
});
