import type { AppNavigation } from '../navigation/useAppNavigation';
import { navigateAfterPhoneSignIn } from './navigateAfterPhoneSignIn';

test.each([
  ['/event/1', '/event/1'],
  ['@other.site/x', undefined],
  ['//other.site/x', undefined],
  [undefined, undefined],
])('a link with the path %s opens the viral page at %s', async (path, opened) => {
  const navigate = jest.fn();
  const close = jest.fn();
  const params = { origin: 'viral', dynamicLinkParams: { path } };
  await navigateAfterPhoneSignIn({ navigate } as unknown as AppNavigation, close, params);
  expect(close).toHaveBeenCalledWith(1);
  expect(navigate).toHaveBeenCalledWith('ViralScreen', { path: opened });
});
