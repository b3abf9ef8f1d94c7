import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, openScreens } from '../../navigation/openScreen';
import { UserStore } from '../../stores/UserStore';
import { WriteReviewScreen } from './WriteReviewScreen';

test('who reviews clothes can change their sizes on the way, and finds their text again', async () => {
  const bodySizeInfo = { height: 165, weight: 52, footSize: 240 };
  UserStore.changeUserInfo({ _id: 'me', bodySizeInfo });
  const params = {
    _id: 'order',
    itemInfo: { itemId: 'coat', itemTitle: '겨울 코트' },
    categoryInfo: { largeCategoryId: 0 },
  };
  await openScreen(
    { Home: null, WriteReviewScreen, BodySizeInputScreen: null },
    'WriteReviewScreen',
    params,
  );
  screen.getByText('현재 내 사이즈 : 165cm / 52kg / 240mm');
  // Sizes are nobody else's business.
  screen.getByRole('checkbox', { name: '익명으로 올리기', checked: true });
  const field = () => screen.getByLabelText('구매 후기');
  fireEvent.changeText(field(), '따뜻해요.');
  screen.getByText('글자 수: 5자');
  await act(async () => fireEvent.press(screen.getByText('수정')));
  expect(openScreens()).toEqual(['Home', 'BodySizeInputScreen']);
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject(params);
  await act(async () => navigationRef.dispatch(StackActions.replace('WriteReviewScreen', params)));
  expect(field().props.value).toBe('따뜻해요.');

  // The next one to use this phone has nothing to do with it.
  await act(async () => fireEvent.press(screen.getByText('수정')));
  UserStore.changeUserInfo({ _id: 'other' });
  await act(async () => navigationRef.dispatch(StackActions.replace('WriteReviewScreen', params)));
  expect(field().props.value).toBe('');
});

test('the farm, which pays for photos, gets no review without any', async () => {
  const params = {
    _id: 'order',
    itemInfo: { itemId: 'apple', itemTitle: '꿀사과' },
    enteringComponent: 'Grovio_PhotoReviewScreen',
  };
  const told = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  await openScreen({ Home: null, WriteReviewScreen }, 'WriteReviewScreen', params);
  await act(async () => fireEvent.press(screen.getByText('구매 후기 작성 완료')));
  expect(told.mock.lastCall![1]).toContain('사진이 1장 이상');
});
