import { AppConfig } from './AppConfig';
import { isAllowedOrigin } from './isAllowedOrigin';

const own = AppConfig.allowedPageOrigins[0]!;

test.each([
  [`${own}/deals?from=home`, true],
  [`${own}.elsewhere.example/deals`, false],
  [`https://elsewhere.example/?next=${own}/deals`, false],
  [`${own}@elsewhere.example/`, false],
  [own.replace('http', 'ftp'), false],
  ['/deals', false],
  ['', false],
])('that a page at %s may have the session is %s', (address, isAllowed) => {
  expect(isAllowedOrigin(address)).toBe(isAllowed);
});
