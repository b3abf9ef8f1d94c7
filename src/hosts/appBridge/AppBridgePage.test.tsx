/*
 * Renders the game's page in a test host and checks what crosses the bridge in both directions. A
 * test sends a call message, awaits it and then reads page.messages, which collects what the app
 * sent to the page. Popping a message removes it, so a later check of the whole list sees only
 * newer ones. The stores and appBridge are shared by all tests here: beforeEach sets the token and
 * the user again, but harvestItemPrice keeps its value from one test to the next.
 */
import { StackActions } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { AppConfig } from '../../config/AppConfig';
import { shorten } from '../../links/shortLinkService';
import { navigationRef } from '../../navigation/navigationRef';
import { writeClipboard } from '../../platform/clipboard';
import { shareText } from '../../platform/shareSheet';
import { AuthStore } from '../../stores/AuthStore';
import { UserStore } from '../../stores/UserStore';
import { renderHostInTest } from '../../webview/renderHostInTest';
import { useWebPage } from '../../webview/useWebPage';
import { AppBridgePage, postMessage } from './AppBridgePage';
import { appBridge } from './appBridge';
import { useWebviewBridge } from './useWebviewBridge';

// Jest moves these mocks above the imports, so appBridge already loads with them and no test opens
// the real clipboard or share sheet.
jest.mock('../../links/shortLinkService');
jest.mock('../../platform/clipboard', () => ({ writeClipboard: jest.fn(async () => true) }));
jest.mock('../../platform/shareSheet', () => ({ shareText: jest.fn(async () => true) }));

const farm = `${AppConfig.grovioV2FrontUrl}/`;
const Farm = () => <AppBridgePage url={farm} page={useWebPage()} />;
const call = (name: string, ...args: unknown[]) => ({ type: 'appBridge.call', id: 1, name, args });
const createResponse = (result: unknown) => ({ type: 'appBridge.answer', id: 1, result });

beforeEach(() => {
  AuthStore.setToken('secret');
  // getUserInfo spreads this object and then sets codePushVersion from AppConfig, so 'old' must
  // not reach the page.
  UserStore.changeUserInfo({ _id: 'user', userName: '김하나', codePushVersion: 'old' });
});

test('only our own page can call operations and receive values and events', async () => {
  const page = renderHostInTest('GrovioMain', Farm, {});
  page.goTo(farm);

  await page.sendMessage(call('getUserInfo'));
  expect(page.messages.pop()).toMatchObject(
    createResponse({
      id: 'user',
      authToken: 'secret',
      OS: 'android',
      userName: '김하나',
      codePushVersion: AppConfig.codePushVersion,
    }),
  );
  await page.sendMessage(call('harvest', 300));
  // harvest changes the store before its call is answered, so the values message with 300 comes
  // first and the answer second.
  expect(page.messages).toEqual([
    { type: 'appBridge.values', values: expect.objectContaining({ harvestItemPrice: 300 }) },
    createResponse(undefined),
  ]);
  postMessage('completeBrowsingMission', { referenceId: 'm' });
  expect(page.messages.pop()).toMatchObject({
    event: 'completeBrowsingMission',
    payload: { referenceId: 'm' },
  });
  // toString is inherited and not an own property of appBridge, so the call gets an error instead
  // of a result.
  await page.sendMessage(call('toString'));
  expect(page.messages.pop()).toMatchObject({ id: 1, error: expect.any(String) });

  page.goTo('https://elsewhere.example');
  // Empties the list in place, so the check below covers only what arrives after the page has
  // changed.
  page.messages.length = 0;
  await page.sendMessage(call('getUserInfo'));
  postMessage('backPress', true);
  act(() => appBridge.harvest(400));
  // Only the refusal arrives. The backPress event and the new price of 400 must not reach another
  // site.
  expect(page.messages).toEqual([{ type: 'appBridge.answer', id: 1, error: expect.any(String) }]);
  // Unmounting runs the effect cleanup in AppBridgePage, which clears the current page.
  screen.unmount();
  // `false` means that no page is open.
  expect(postMessage('completeBrowsingMission', { referenceId: 'm' })).toBe(false);
});

test('the shared link contains the inviter', async () => {
  const page = renderHostInTest('GrovioMain', Farm, {});
  page.goTo(farm);
  jest.mocked(shorten).mockResolvedValue('https://short.example/a');
  const request = { shareType: 'GrovioV2', zumivoInvitorId: 'friend', title: '농장' };
  const also = { openShareBottomSheet: true, copyToClipboard: true };
  await page.sendMessage(call('getDynamicLink', request, also));
  expect(writeClipboard).toHaveBeenCalledWith('https://short.example/a');
  expect(page.messages.pop()).toEqual(createResponse('https://short.example/a'));
  const [link] = jest.mocked(shorten).mock.lastCall!;
  // The parameter may sit inside an encoded link, where = is written as %3D.
  expect(link).toMatch(/zumivoInvitorId(=|%3D)friend/);
  // `grovioFlag` marks links from `GrovioMainV2`.
  expect(link).toMatch(/grovioFlag\W.*\bv2\b/);
  // The request has no desc, so its line stays empty: one newline after the title and two after
  // the empty desc make three in a row.
  expect(shareText).toHaveBeenCalledWith('농장\n\n\n링크: https://short.example/a');
});

test('lets the page open a screen directly above the tabs', async () => {
  const page = renderHostInTest('GrovioMain', Farm, {}, ['MainBottomTabNavigator']);
  page.goTo(farm);
  await page.sendMessage(call('navigateWithReset', 'SearchScreen', { query: '사과' }));
  // The reset also closes GrovioMain, the screen that made the call.
  expect(page.screens()).toEqual(['MainBottomTabNavigator', 'SearchScreen']);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { query: '사과' } });
});

test('a covered page can read data and log events, but not navigate or share', async () => {
  const page = renderHostInTest('GrovioMain', Farm, {});
  page.goTo(farm);
  // The pushed screen takes the focus, so navigation.isFocused() is false for the calls that
  // follow.
  act(() => navigationRef.dispatch(StackActions.push('SearchScreen')));
  await page.sendMessage(call('getUserInfo'));
  expect(page.messages.pop()).toMatchObject({ result: { id: 'user' } });
  const log = jest.fn();
  act(() => appBridge.setReqLogEvent(log));
  await page.sendMessage(call('reqLogEvent', { type: 'opened' }));
  expect(log).toHaveBeenCalledWith({ type: 'opened' });
  // None of these names is in allowedWhileCovered, so handleCall throws before the operation runs,
  // whatever the arguments are.
  for (const name of ['goBack', 'getDynamicLink', 'openExternalBrowser']) {
    await page.sendMessage(call(name, {}, { openShareBottomSheet: true }));
    expect(page.messages.pop()).toMatchObject({ error: expect.any(String) });
  }
  expect(page.screens().at(-1)).toBe('SearchScreen');
});

test('passes type, placement and custom data of an ad from the page to the ad manager', async () => {
  const show = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  const page = renderHostInTest('GrovioMain', Farm, {});
  page.goTo(farm);
  await page.sendMessage(call('showAd', 'rewarded', 'EGG', 'seed 3'));
  expect(show.mock.calls).toEqual([['rewarded', 'EGG', 'seed 3']]);
});

test('re-renders every component that uses the bridge when a value changes', () => {
  const Price = () => <Text>{useWebviewBridge().harvestItemPrice}원</Text>;
  render(
    <>
      <Price />
      <Price />
    </>,
  );
  // The price must differ from the 400 that the first test leaves in the store. With 400, the
  // texts would match even without a re-render.
  act(() => appBridge.harvest(500));
  expect(screen.getAllByText('500원')).toHaveLength(2);
});
