import { act, renderHook } from '@testing-library/react-native';
import { usePageSharing } from '../../hosts/usePageSharing';
import { DynamicLinkUtils } from '../../links/DynamicLinkUtils';
import * as shareSheet from '../../platform/shareSheet';
import type { WebPage } from '../../webview/WebPage';
import { toInvitationShare } from './farmShareConfigs';

const madeLink = 'https://links.example/made';

test.each([
  ['missing', undefined, madeLink],
  // A string has a `link` method (`String.prototype.link`), which must not be taken for the URL.
  ['a string', 'from-page', madeLink],
  ['an object with its own link', { link: 'https://page.example/own' }, 'https://page.example/own'],
])('shares a valid link if the payload is %s', async (_label, payload, link) => {
  const share = jest.spyOn(shareSheet, 'shareText').mockResolvedValue(undefined as never);
  jest.spyOn(DynamicLinkUtils, 'createGrovioDailyInvitation').mockResolvedValue(madeLink);
  const { result } = await renderHook(() => usePageSharing({} as WebPage));
  await act(() => result.current.share(...toInvitationShare({ payload })));
  expect(share).toHaveBeenLastCalledWith(expect.stringContaining(`링크: ${link}\n`));
});
