/*
 * Walks through the body size form from missing entries, past a server error, to a saved form,
 * with the backend call mocked. Both cases share these steps and differ in the chosen top size and
 * in whether the user goes back while the last request is pending.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { autoDismissDialogs, press } from '../../platform/pressInTest';
import { UserStore } from '../../stores/UserStore';
import { BodySizeInputScreen } from './BodySizeInputScreen';

const alertSpy = autoDismissDialogs();

/** Route params that this screen passes on to the review form. */
const order = {
  _id: 'order',
  itemInfo: { itemId: 'coat' },
  selectedOption: { 0: 1 },
  categoryInfo: { largeCategoryId: 0 },
  enteringComponent: 'Grovio_PhotoReviewScreen',
  isReviewed: false,
};

test.each([
  ['the review form opens', ['66'], { top: 66 }, false, ['Home', 'WriteReviewScreen']],
  ['nothing opens if the user has left', ['남성', 'XL'], { maleTop: 'XL' }, true, ['Home']],
])(
  'after the missing sizes have been entered and saved, %s',
  async (_label, choices, top, hasLeft, expected) => {
    // Replaced by the promise's resolve function, so the test chooses when the pending request
    // gets its response.
    let respond = (_response: { status: number }) => {};
    const updateBodySizeInfo = jest.spyOn(BackendApis, 'updateBodySizeInfo').mockReturnValue(
      new Promise((resolve) => {
        respond = resolve;
      }),
    );
    // The user's gender is preselected.
    UserStore.changeUserInfo({ gender: 'female' });
    // Starts as false so that the check for true at the end proves that saving changed it.
    UserStore.setCloseEvaluationModal(false);
    await openScreen(
      { Home: null, BodySizeInputScreen, WriteReviewScreen: null },
      'BodySizeInputScreen',
      { ...order, isFromReviewModal: true },
    );
    for (const choice of choices) fireEvent.press(screen.getByText(choice));
    const sizes = { '하의 사이즈, 인치': '27', '키, cm': '163', '몸무게, kg': '55' };
    // Each press comes before the next size is entered, so the alert must name the first size
    // still missing.
    for (const [label, size] of Object.entries({ ...sizes, '신발 사이즈, mm': '243' })) {
      await press('사이즈 입력하고 리뷰 쓰기');
      // The message names the missing size.
      expect(alertSpy.mock.lastCall![1]).toContain(label.split(',')[0]);
      fireEvent.changeText(screen.getByLabelText(label), size);
    }
    expect(updateBodySizeInfo).not.toHaveBeenCalled();
    // Applies to one call only. The next press gets the pending promise again.
    updateBodySizeInfo.mockResolvedValueOnce({ status: 500 });
    await press('사이즈 입력하고 리뷰 쓰기');
    expect(alertSpy.mock.lastCall![1]).toContain('일시적인 오류');
    expect(getScreenNames()).toEqual(['Home', 'BodySizeInputScreen']);
    fireEvent.press(screen.getByText('사이즈 입력하고 리뷰 쓰기'));
    // Both tops start as undefined here, so the check also fails if the unselected one is still
    // sent, such as the preselected 44.
    const noSizes = { top: undefined, maleTop: undefined };
    expect(updateBodySizeInfo.mock.lastCall![0]).toMatchObject({
      ...noSizes,
      ...top,
      height: 163,
      footSize: 245,
    });

    if (hasLeft) await act(async () => navigationRef.goBack());
    await act(async () => respond({ status: 200 }));
    expect(getScreenNames()).toEqual(expected);
    // `order` lacks isFromReviewModal, so this also checks that the screen doesn't pass that param
    // on.
    if (!hasLeft) expect(navigationRef.getCurrentRoute()!.params).toEqual(order);
    expect(UserStore.closeEvaluationModal).toBe(true);
    // The sizes are stored even if the user has left.
    expect(UserStore.userInfo).toMatchObject({ bodySizeInfo: { height: 163 } });
    expect(UserStore.userInfo.permanentMarks).toHaveProperty('didWriteBodySizeInfo');
  },
);
