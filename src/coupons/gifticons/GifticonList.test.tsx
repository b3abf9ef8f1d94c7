/*
 * Tests the voucher list and the detail screen through the rendered texts, with the backend call
 * replaced by a mock. The list tests freeze the clock at a Korean time, because tabs, remaining
 * days and the reload at midnight depend on it. The screen tests skip the list and pass a finished
 * item as a route parameter, so they use the app's field names and not the backend's.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppConfig } from '../../config/AppConfig';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import * as links from '../../platform/links';
import { press } from '../../platform/pressInTest';
import { Barcode } from './Barcode';
import { GifticonList } from './GifticonList';
import { GifticonScreen } from './GifticonScreen';

// Some tests switch to fake timers, which would otherwise leak into the next one.
afterEach(() => jest.useRealTimers());

test('sorts the vouchers into tabs', async () => {
  jest.useFakeTimers({ now: new Date('2026-05-01T12:00+09:00') });
  const voucher = (goodsName: string, cpnStatus: string, expiryDate: string) => ({
    _id: goodsName,
    goodsName,
    cpnStatus,
    expiryDate,
    cpnNum: `number of ${goodsName}`,
    description: `notes on ${goodsName}`,
  });
  // Counted from May 1, these have 7, 8, -1 and 0 days left. The third counts as expired although
  // its status is ACTIVE, and the last as used although its date lies ahead.
  const data = [
    voucher('커피', 'ACTIVE', '2026-05-08'),
    voucher('빵', 'ACTIVE', '2026-05-09'),
    voucher('우유', 'ACTIVE', '2026-04-30'),
    voucher('김밥', 'ACTIVE', '2026-05-01'),
    voucher('치킨', 'USED', '2026-05-20'),
  ];
  jest.spyOn(BackendApis, 'getGifticonList').mockResolvedValue({ status: 200, data } as never);
  await openScreen({ GifticonList, GifticonScreen: null });
  // Keeps the order of the data above, so it tells which vouchers are visible but not how the list
  // sorts them.
  const names = () =>
    data.map(({ goodsName }) => goodsName).filter((name) => screen.queryByText(name));
  expect(names()).toEqual(['커피', '빵', '김밥']);
  screen.getByText('D-0');
  screen.getByText('D-7');
  screen.getByText('D-8');
  // The vouchers with 0 and 7 days left are urgent; the one with 8 is not.
  expect(screen.getAllByText('마감임박 모바일 쿠폰!')).toHaveLength(2);
  fireEvent.press(screen.getAllByLabelText('모바일 쿠폰 유의사항')[0]!);
  screen.getByText(/현금으로 환불되지 않아요/);
  fireEvent.press(screen.getByText('기간 만료'));
  screen.getByRole('tab', { name: '기간 만료', selected: true });
  screen.getByRole('tab', { name: '사용 가능', selected: false });
  expect(names()).toEqual(['우유']);
  fireEvent.press(screen.getByText('사용 완료'));
  await press('치킨');
  // The backend's _id and cpnNum must have become id and couponNumber by the time the item reaches
  // the screen.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'GifticonScreen',
    params: { item: { id: '치킨', couponNumber: 'number of 치킨', description: 'notes on 치킨' } },
  });
});

test('shows the product, brand, number and validity of a voucher', async () => {
  // The creation time of 20:30 UTC on March 1 is already 05:30 on March 2 in Korea, which is the
  // date expected below.
  const item = {
    status: 'ACTIVE',
    leftDay: 8,
    source: 'tovka',
    goodsName: '소금빵',
    brand: '빵집',
    couponNumber: '900123456781',
    createdAt: '2026-03-01T20:30:00Z',
    expiryDate: '2026-05-09',
    description: '매장에서만 쓸 수 있어요.',
  };
  await openScreen({ Home: null, GifticonScreen }, 'GifticonScreen', { item });
  for (const text of ['D-8', '토브카', '2026년 3월 2일 ~ 2026년 5월 9일까지'])
    screen.getByText(text);
  // Product and brand appear in the top card and in the table; the number appears below the
  // barcode and in the table.
  for (const text of ['소금빵', '빵집', '900123456781'])
    expect(screen.getAllByText(text)).toHaveLength(2);
  expect(screen.UNSAFE_getByType(Barcode).props.value).toBe('900123456781');
  // The notes aren't rendered at all until their accordion is opened.
  expect(screen.queryByText(item.description)).toBeNull();
  fireEvent.press(screen.getByText('쿠폰 유의사항'));
  screen.getByText(item.description);
  // The mock keeps the test from really opening the chat link.
  const openOutside = jest.spyOn(links, 'openOutside').mockResolvedValue();
  fireEvent.press(screen.getByText(/^상담링크/));
  expect(openOutside).toHaveBeenCalledWith(AppConfig.gifticonChatUrl);
  fireEvent.press(screen.getByText('모바일 쿠폰 유의사항'));
  screen.getByText(/현금으로 환불되지 않아요/);
});

test('shows a placeholder for the barcode while the voucher is being issued', async () => {
  const item = { status: 'PENDING', leftDay: 8, source: '', goodsName: '빵', couponNumber: '9001' };
  await openScreen({ Home: null, GifticonScreen }, 'GifticonScreen', { item });
  screen.getByText('바코드 준비중 ...');
  expect(screen.UNSAFE_getByType(Barcode).props).toMatchObject({ isFaint: true });
  // The bars must not encode the real number before the voucher is issued.
  expect(screen.UNSAFE_getByType(Barcode).props.value).not.toBe('9001');
});

test('reloads the vouchers at midnight in Korea only while the list is visible', async () => {
  jest.useFakeTimers({ now: new Date('2026-05-01T23:50+09:00') });
  // A response of undefined counts as a failure, which brings up the retry button pressed below.
  const getGifticonList = jest.spyOn(BackendApis, 'getGifticonList').mockResolvedValue(undefined);
  await openScreen({ GifticonList, GifticonScreen: null });
  const goodsName = '커피';
  const data = [{ _id: 'a', goodsName, cpnStatus: 'PENDING', expiryDate: '2026-05-09' }];
  getGifticonList.mockResolvedValue({ status: 200, data } as never);
  await press('다시 시도');
  screen.getByText(goodsName);
  expect(getGifticonList).toHaveBeenCalledTimes(2);
  // Eleven minutes after 23:50 it is 00:01, so exactly one midnight has passed and one more
  // request is expected.
  await act(async () => jest.advanceTimersByTime(11 * 60_000));
  expect(getGifticonList).toHaveBeenCalledTimes(3);
  await act(async () => navigationRef.navigate('GifticonScreen'));
  // Twenty-five hours are sure to include another midnight, yet the covered list must not send a
  // request.
  await act(async () => jest.advanceTimersByTime(25 * 3_600_000));
  expect(getGifticonList).toHaveBeenCalledTimes(3);
});
