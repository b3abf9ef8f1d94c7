import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import { GifticonList } from './GifticonList';

afterEach(() => jest.useRealTimers());

test('vouchers stand where they belong, with the days that are left, and open with their own number', async () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 1, 12) });
  const voucher = (goodsName: string, cpnStatus: string, expiryDate: string) => ({
    _id: goodsName,
    goodsName,
    cpnStatus,
    expiryDate,
    cpnNum: `number of ${goodsName}`,
  });
  const data = [
    voucher('커피', 'ACTIVE', '2026-05-08'),
    voucher('빵', 'ACTIVE', '2026-05-09'),
    voucher('우유', 'ACTIVE', '2026-04-30'),
    voucher('치킨', 'USED', '2026-05-20'),
  ];
  jest.spyOn(BackendApis, 'getGifticonList').mockResolvedValue({ status: 200, data } as never);
  await openScreen({ GifticonList, GifticonScreen: null });
  const names = () =>
    data.map(({ goodsName }) => goodsName).filter((name) => screen.queryByText(name));
  expect(names()).toEqual(['커피', '빵']);
  screen.getByText('D-7');
  screen.getByText('D-8');
  expect(screen.getAllByText('마감임박 모바일 쿠폰!')).toHaveLength(1);
  fireEvent.press(screen.getByText('기간 만료'));
  expect(names()).toEqual(['우유']);
  fireEvent.press(screen.getByText('사용 완료'));
  await act(async () => fireEvent.press(screen.getByText('치킨')));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'GifticonScreen',
    params: { item: { id: '치킨', cpnNum: 'number of 치킨' } },
  });
});
