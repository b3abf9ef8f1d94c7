/*
 * Tests the dialogs on real navigation screens, since some of them depend on which screen is on
 * top or leave their screen. `open` puts the dialog on a page above `Home`, and the helpers then
 * tap a text or press the back key. After each step, they let the animations finish, because
 * dialogs appear and close with a delay.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type ComponentProps, type ComponentType, useState } from 'react';
import { Modal } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { UserStore } from '../../stores/UserStore';
import { CenteredModal } from './CenteredModal';
import { ConfirmModal } from './ConfirmModal';
import { DropdownBottomSheet } from './DropdownBottomSheet';
import { ElementListModal } from './ElementListModal';
import { NoticeAlertModal } from './NoticeAlertModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The async variant also lets promises settle between timers. Advancing the timers alone wouldn't
 * be enough for `ScreenModal`, which appears only after a promise resolves.
 */
const waitForAnimation = () => act(() => jest.advanceTimersByTimeAsync(600));
const tap = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await waitForAnimation();
};
/**
 * `Home` lies below the page, so that the back key has a screen to return to. `FAQScreen` is there
 * to cover the page.
 */
const open = async (Dialog: ComponentType) => {
  await openScreen({ Home: null, Page: Dialog, FAQScreen: null }, 'Page');
  await waitForAnimation();
};
const pressBackKey = async () => {
  // React Native reports the Android back key through `onRequestClose` of the `Modal`, so calling
  // it stands for the key press.
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose?.());
  await waitForAnimation();
};

test('DropdownBottomSheet selects the tapped option, and ignores a tap on the selected one', async () => {
  const onConfirm = jest.fn();
  // The wrapper keeps `isVisible` in real state, so that the sheet can actually close after a
  // selection.
  await open(() => {
    const [isVisible, setIsVisible] = useState(true);
    return (
      <DropdownBottomSheet
        data={[
          { text: '최신순', value: 'new' },
          { text: '별점순', value: 'best' },
        ]}
        selectData={onConfirm}
        selectedData="new"
        setIsVisible={setIsVisible}
        title="정렬"
        visible={isVisible}
      />
    );
  });
  screen.getByRole('radio', { name: '최신순', checked: true });
  // The sheet has to stay open here, because the next tap looks for the other option in it.
  await tap('최신순');
  expect(onConfirm).not.toHaveBeenCalled();
  await tap('별점순');
  expect(onConfirm.mock.calls).toEqual([[{ text: '별점순', value: 'best' }]]);
  expect(screen.queryByText('정렬')).toBeNull();
});

test.each([true, false])(
  'CenteredModal has a close button only if hasCloseButton is true: %s',
  async (closeButton) => {
    const onClose = jest.fn();
    await open(() => (
      <CenteredModal hasCloseButton={closeButton} name="card" onClose={onClose} visible>
        {null}
      </CenteredModal>
    ));
    const cross = screen.queryByLabelText('닫기');
    expect(Boolean(cross)).toBe(closeButton);
    // For `false`, the missing button is the whole test.
    if (!cross) return;
    fireEvent.press(cross);
    await waitForAnimation();
    expect(onClose).toHaveBeenCalledTimes(1);
  },
);

test("the back key doesn't call the callbacks of ConfirmModal", async () => {
  const callbacks = { onCancel: jest.fn(), onConfirm: jest.fn() };
  await open(() => <ConfirmModal {...callbacks} isVisible message="나가시겠어요?" title="알림" />);
  await pressBackKey();
  // `getByText` throws if nothing matches, so this line checks that the back key left the dialog
  // open.
  screen.getByText('나가시겠어요?');
  expect(callbacks.onCancel).not.toHaveBeenCalled();
  await tap('취소');
  expect(callbacks.onCancel).toHaveBeenCalledTimes(1);
  expect(callbacks.onConfirm).not.toHaveBeenCalled();
  // `isVisible` is constant here, so the dialog is still there after '취소' and the second button
  // can be tested in the same run.
  await tap('확인');
  expect(callbacks.onConfirm).toHaveBeenCalledTimes(1);
});

/**
 * The callbacks are spread first, so the fixed texts below take precedence over any that are
 * passed in.
 */
const openNotice = (callbacks?: Partial<ComponentProps<typeof NoticeAlertModal>>) =>
  open(() => (
    <NoticeAlertModal
      {...callbacks}
      buttonText="특가 보기"
      subButtonText="나중에"
      title="특가가 끝났어요"
      visible
    />
  ));

test('NoticeAlertModal is hidden while another screen is on top', async () => {
  await openNotice();
  await act(async () => navigationRef.navigate('FAQScreen'));
  await waitForAnimation();
  // Includes hidden elements, because a covered screen may stay mounted. The result proves that
  // the notice isn't rendered at all, not just that it can't be seen.
  const notice = screen.queryByText('특가가 끝났어요', { includeHiddenElements: true });
  expect(notice).toBeNull();
  await act(async () => navigationRef.goBack());
  await waitForAnimation();
  screen.getByText('특가가 끝났어요');
});

test('the secondary button of a NoticeAlertModal calls onPressSubButton', async () => {
  const buttons = { onPressButton: jest.fn(), onPressSubButton: jest.fn() };
  await openNotice(buttons);
  await tap('나중에');
  expect(buttons.onPressSubButton).toHaveBeenCalledTimes(1);
  expect(buttons.onPressButton).not.toHaveBeenCalled();
});

test('the back key closes a NoticeAlertModal together with its screen', async () => {
  const onPressButton = jest.fn();
  await open(() => (
    <NoticeAlertModal buttonText="특가 보기" onPressButton={onPressButton} title="끝" visible />
  ));
  await pressBackKey();
  // The page is gone together with its dialog, and the main callback was not used for that.
  expect(getScreenNames()).toEqual(['Home']);
  expect(onPressButton).not.toHaveBeenCalled();
});

test('closing the dialog about the marketing consent changes only `showMarketingResult`', async () => {
  // The second setting is there to notice if closing replaces the whole object instead of changing
  // one field.
  const pushNotificationSetting = { receivingAdsNotification: true, showMarketingResult: true };
  UserStore.changeUserInfo({ pushNotificationSetting });
  const setShowModal = jest.fn();
  await open(() => (
    <ElementListModal
      elementInfo={[{ type: 'text', text: '수신 동의 결과' }]}
      setShowModal={setShowModal}
    />
  ));
  await pressBackKey();
  expect(setShowModal).toHaveBeenCalledWith(false);
  expect(UserStore.userInfo.pushNotificationSetting).toEqual({
    receivingAdsNotification: true,
    showMarketingResult: false,
  });
});
