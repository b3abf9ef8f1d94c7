import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../../stores/UserStore';
import { MainShortBanner } from './MainShortBanner';

const event = (eventPageName: string) => ({
  eventPageMapping: { redirectUrl: expect.stringContaining(`/${eventPageName}`) },
});
test.each([
  [
    'a product',
    { itemId: 'apple' },
    'ProductDetailScreen',
    { itemId: 'apple', isFrom: 'Home_ShortBanner', enteringComponent: 'Home_ShortBanner' },
  ],
  [
    'its product, even if the banner also names a screen',
    { itemId: 'apple', screen: 'WebScreen', enteringComponent: 'farm' },
    'ProductDetailScreen',
    // A banner can't set `enteringComponent`, because this param affects prices and rewards.
    { itemId: 'apple', enteringComponent: 'Home_ShortBanner' },
  ],
  [
    'a named list',
    { screen: 'CertainItemScreen', screenName: 'camping' },
    'CertainItemScreen',
    { screenName: 'camping' },
  ],
  [
    'any other screen',
    { screen: 'TimeDealScreen' },
    'TimeDealScreen',
    { previous_screen_name: 'Home' },
  ],
  [
    'the event page in `shareType`',
    { screen: 'WebEventPage', shareType: 'summer' },
    'WebEventPage',
    event('summer'),
  ],
  [
    'the event page in `themeDealCategory`',
    { screen: 'WebScreen', themeDealCategory: 'winter' },
    'WebScreen',
    event('winter'),
  ],
  [
    'the event page in `webScreen`',
    { screen: 'WebScreenV2', needWebUrl: true, webScreen: 'spring' },
    'WebScreenV2',
    event('spring'),
  ],
])('a banner opens %s', async (_label, banner, name, params) => {
  const title = `배너 ${JSON.stringify(banner)}`;
  UserStore.changeUserInfo({ _id: title });
  UserStore.setToggles([{ mainShortBanner: true }]);
  const data = [{ title: '어디에도 가지 않는 배너' }, { title, ...banner }];
  jest.spyOn(BackendApis, 'getShortMainBanners').mockResolvedValue({ status: 200, data } as never);
  jest.spyOn(BackendApis, 'getEventPageMapping').mockImplementation(
    async (eventPageName) =>
      ({
        status: 200,
        data: { redirectUrl: `https://events.example/${eventPageName}` },
      }) as never,
  );
  await openScreen({
    Home: MainShortBanner,
    CertainItemScreen: null,
    ProductDetailScreen: null,
    TimeDealScreen: null,
    WebEventPage: null,
    WebScreen: null,
    WebScreenV2: null,
  });
  const [firstBanner] = await screen.findAllByLabelText(/^배너/);
  expect(screen.queryByLabelText('어디에도 가지 않는 배너')).toBeNull();
  await act(async () => fireEvent.press(firstBanner!));
  await waitForScreen(name, params);
  const isEvent = 'eventPageMapping' in params;
  expect('eventPageMapping' in navigationRef.getCurrentRoute()!.params!).toBe(isEvent);
});
