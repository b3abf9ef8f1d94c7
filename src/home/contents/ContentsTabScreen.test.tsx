import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { signInForTest } from '../../stores/signInForTest';
import { ContentsTabScreen } from './ContentsTabScreen';

const backend = testBackend();

const work = (contentType: string, title: string, uniqueId: string) => ({
  _id: title,
  contentType,
  contentInfo: { title, uniqueId },
});
const entries = [
  work('banner_shortdrama_dramaId', '오늘의 드라마', '31'),
  work('banner_shortdrama_main', '모든 드라마', '32'),
  work('wempa', '반 박스만 주세요', '11'),
  work('wempa', '택배가 왔어요', '12'),
  work('shortdrama', '막차 이후', '21'),
  work('shortdrama', '옆집 사장님', '22'),
  {
    _id: 'notice',
    contentType: 'noticeInfo',
    contentInfo: { noticeInfo: { title: '연재 안내', body: '매주 월요일에\\n새로 나와요.' } },
  },
  {
    _id: 'tab',
    contentType: 'tabInfo',
    contentInfo: { titleInfo: ['이번 주 웹툰', '밤의 드라마'] },
  },
];
const isFrom = 'ContentsTabScreen';
const toons = (...queryParams: string[]) => ({
  eventPageMapping: {
    eventPageName: 'wempa',
    redirectUrl: expect.stringMatching(
      queryParams.map((queryParam) => `(?=.*[?&]${queryParam}(&|$))`).join(''),
    ),
  },
});

test('opens the tapped service, web comic, drama, banner or notice', async () => {
  await signInForTest(backend);
  const path = '/contents/load-contents';
  await backend.callLocalApi('rules', { path, body: { status: 200, data: entries } });
  const targets = { Drama: null, ShortsScreen: null, WebScreen: null };
  await openScreen({ Home: null, ContentsTabScreen, ...targets }, 'ContentsTabScreen');
  await screen.findByText('택배가 왔어요');
  const tap = (words: string) =>
    act(async () =>
      fireEvent.press(
        // Also finds hidden banners, because the carousel may currently show another banner.
        screen.queryByText(words) ??
          screen.getAllByLabelText(words, { includeHiddenElements: true })[0]!,
      ),
    );
  for (const [words, name, params] of [
    ['웸파', 'WebScreen', toons('journeyBlock=Wempa_QuickLinkTab')],
    ['숏드라마', 'Drama', {}],
    ['비디오', 'ShortsScreen', {}],
    ['오늘의 드라마', 'Drama', { dramaId: '31', isFrom }],
    ['모든 드라마', 'Drama', expect.not.objectContaining({ main: '32' })],
    ['택배가 왔어요', 'WebScreen', toons('toonId=12', `isFrom=${isFrom}`)],
    ['옆집 사장님', 'Drama', { dramaId: '22', isFrom }],
    ['이번 주 웹툰 더보기', 'WebScreen', toons(`isFrom=${isFrom}`)],
    ['밤의 드라마 더보기', 'Drama', { isFrom }],
  ] as const) {
    await tap(words);
    await waitForScreen(name, params);
    await act(async () => navigationRef.goBack());
  }

  await tap('연재 안내');
  screen.getByText('매주 월요일에');
  screen.getByText('새로 나와요.');
  await tap('확인');
  await waitFor(() => expect(Boolean(screen.queryByText('새로 나와요.'))).toBe(false));
});
