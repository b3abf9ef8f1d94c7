import { waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import * as shareSheet from '../platform/shareSheet';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { BasicHeaderWithShareButton } from './BasicHeaderWithShareButton';
import { decodeLink } from './decodeLink';
import { expandShortLink } from './shortLinkService';

const backend = testBackend();
const share = jest.spyOn(shareSheet, 'shareText').mockResolvedValue(true);

test.each<[string, ComponentProps<typeof BasicHeaderWithShareButton>, RegExp, object]>([
  [
    'a product list by its name',
    { isCertainItemScreen: true, currentScreenCategory: '가을', shareType: 'CertainItemScreen' },
    /^주미보에서 김주미님과 함께/,
    { shareType: 'CertainItemScreen', screen: '가을' },
  ],
  [
    'the current screen, with a custom message',
    { shareTitle: '베스트 상품을 만나보세요!', shareType: 'GeneralScreenNavigator' },
    /^베스트 상품을 만나보세요! http/,
    { shareType: 'GeneralScreenNavigator', screen: 'BestDealScreen' },
  ],
])('shares a link to %s', async (_label, props, text, linkParams) => {
  await signInForTest(backend, { userName: '김주미' });
  await UserStore.loadToggles();
  await openScreen({ BestDealScreen: () => <BasicHeaderWithShareButton {...props} /> });
  await press('공유');
  await waitFor(() => expect(share).toHaveBeenCalledTimes(1));
  const [message] = share.mock.lastCall!;
  expect(message).toMatch(text);
  const link = message.split(' ').at(-1)!;
  expect(link).toMatch(AppConfig.shortLinkUrl);
  expect(decodeLink(await expandShortLink(link))?.pairs).toMatchObject({
    zumivoInvitorId: UserStore.userInfo._id,
    ...linkParams,
  });
});
