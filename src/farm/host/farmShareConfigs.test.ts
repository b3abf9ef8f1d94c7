import { act, renderHook } from '@testing-library/react-native';
import { usePageSharing } from '../../hosts/usePageSharing';
import { DynamicLinkUtils } from '../../links/DynamicLinkUtils';
import * as shareSheet from '../../platform/shareSheet';
import type { WebPage } from '../../webview/WebPage';
import { toInvitationShare } from './farmShareConfigs';

const madeLink = 'https://links.example/made';

test.each([
  ['nothing', undefined, madeLink],
  // Every text has a method of that name.
  ['a text', 'from-page', madeLink],
  ['a link of its own', { link: 'https://page.example/own' }, 'https://page.example/own'],
])('an invitation shares a link when the page adds %s', async (_label, payload, link) => {
  const share = jest.spyOn(shareSheet, 'shareText').mockResolvedValue(undefined as never);
  jest.spyOn(DynamicLinkUtils, 'createGrovioDailyInvitation').mockResolvedValue(madeLink);
  const { result } = await renderHook(() => usePageSharing({} as WebPage));
  await act(() => result.current.share(...toInvitationShare({ payload })));
  expect(share).toHaveBeenLastCalledWith(expect.stringContaining(`링크: ${link}\n`));
});
