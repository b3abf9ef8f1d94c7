/*
 * Checks that only the exact origin counts: a longer host, a mention in the query, user info
 * before `@`, another scheme or a relative path is refused.
 */
import { AppConfig } from './AppConfig';
import { isAllowedOrigin } from './isAllowedOrigin';

const allowedOrigin = AppConfig.allowedPageOrigins[0]!;

test.each([
  [`${allowedOrigin}/deals?from=home`, true],
  [`${allowedOrigin}.elsewhere.example/deals`, false],
  [`https://elsewhere.example/?next=${allowedOrigin}/deals`, false],
  [`${allowedOrigin}@elsewhere.example/`, false],
  [allowedOrigin.replace('http', 'ftp'), false],
  ['/deals', false],
  ['', false],
])('isAllowedOrigin("%s") returns %s', (address, isAllowed) => {
  expect(isAllowedOrigin(address)).toBe(isAllowed);
});
