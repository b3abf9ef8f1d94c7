import { AppConfig } from '../config/AppConfig';
import { openOutside } from '../platform/links';
import { buildShopPageUrl } from './buildShopPageUrl';
import { handleShouldStartLoadWithRequest } from './handleShouldStartLoadWithRequest';

jest.mock('../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

test.each([
  ["loads a URL of the page's own host if `isGuarded` is true", true, 'https://a.example/2', true],
  [
    'opens a URL of another host in the browser if `isGuarded` is true',
    true,
    'https://b.example/',
    false,
  ],
  ['loads a URL of another host if `isGuarded` is false', false, 'https://b.example/', true],
])('%s', (_label, isGuarded, requested, isAllowed) => {
  const loads = handleShouldStartLoadWithRequest(requested, isGuarded, 'https://a.example/1');
  expect(loads).toBe(isAllowed);
  expect(jest.mocked(openOutside).mock.calls).toEqual(isAllowed ? [] : [[requested]]);
});

test.each([
  [
    'from a path of the shop',
    { url: '/home', webviewPrefixType: 'shop' as const },
    `${AppConfig.shopUrl}/home`,
  ],
  [
    'with the params of the screen',
    { url: 'https://a.example/?b=1', isFrom: '홈' },
    'https://a.example/?b=1&isFrom=%ED%99%88',
  ],
  [
    'without params that are only for the screen',
    { url: 'https://a.example/', isFrom: 'c', isInitiallyLoaded: true },
    'https://a.example/?isFrom=c',
  ],
])('builds the URL of a page %s', (_label, params, address) => {
  expect(buildShopPageUrl(params as never, [])).toBe(address);
  expect(buildShopPageUrl({ ...params, params: {} } as never, ['params'])).toBe(address);
});
