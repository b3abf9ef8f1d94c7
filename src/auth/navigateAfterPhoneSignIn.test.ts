import type { AppNavigation } from '../navigation/useAppNavigation';
import { navigateAfterPhoneSignIn } from './navigateAfterPhoneSignIn';

test.each([
  ['opens the path of the link', '/event/1', '/event/1'],
  ['ignores the path "@other.site/x"', '@other.site/x', undefined],
  ['ignores the path "//other.site/x"', '//other.site/x', undefined],
  ['opens without a path', undefined, undefined],
])('after a sign-in, ViralScreen %s', async (_label, path, opened) => {
  const navigate = jest.fn();
  const close = jest.fn();
  const params = { origin: 'viral', dynamicLinkParams: { path } };
  await navigateAfterPhoneSignIn({ navigate } as unknown as AppNavigation, close, params);
  expect(close).toHaveBeenCalledWith(1);
  expect(navigate).toHaveBeenCalledWith('ViralScreen', { path: opened });
});
