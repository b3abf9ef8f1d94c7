import { AppConfig } from '../config/AppConfig';
import { openOutside } from '../platform/links';
import { buildShopPageUrl } from './buildShopPageUrl';
import { handleShouldStartLoadWithRequest } from './handleShouldStartLoadWithRequest';

jest.mock('../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

test.each([
  ['a guarded page', 'its own host', true, 'https://a.example/2', true],
  ['a guarded page', 'another host', true, 'https://b.example/', false],
  ['any other page', 'another host', false, 'https://b.example/', true],
])('%s may load a URL of %s: %p', (_page, _to, isGuarded, requested, isAllowed) => {
  const loads = handleShouldStartLoadWithRequest(requested, isGuarded, 'https://a.example/1');
  expect(loads).toBe(isAllowed);
  expect(jest.mocked(openOutside).mock.calls).toEqual(isAllowed ? [] : [[requested]]);
});

test.each([
  [{ url: '/home', webviewPrefixType: 'shop' as const }, `${AppConfig.shopUrl}/home`],
  [{ url: 'https://a.example/?b=1', isFrom: '홈' }, 'https://a.example/?b=1&isFrom=%ED%99%88'],
  [
    { url: 'https://a.example/', isFrom: 'c', isInitiallyLoaded: true },
    'https://a.example/?isFrom=c',
  ],
])('%j opens %s', (params, address) => {
  expect(buildShopPageUrl(params as never, [])).toBe(address);
  // `withheldParams` are left out.
  expect(buildShopPageUrl({ ...params, params: {} } as never, ['params'])).toBe(address);
});
