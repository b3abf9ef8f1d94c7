import { act, fireEvent, screen } from '@testing-library/react-native';
import { type ComponentType, useState } from 'react';
import { Modal } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/openScreen';
import { UserStore } from '../stores/UserStore';
import { CenterCard } from './CenterCard';
import { ConfirmModal } from './ConfirmModal';
import { DropdownBottomSheet } from './DropdownBottomSheet';
import { ElementListModal } from './ElementListModal';
import { NoticeAlertModal } from './NoticeAlertModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = () => act(() => jest.advanceTimersByTimeAsync(600));
const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await pass();
};
const open = async (Dialog: ComponentType) => {
  await openScreen({ Home: null, Page: Dialog, FAQScreen: null }, 'Page');
  await pass();
};
const pressBackKey = async () => {
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose?.());
  await pass();
};

test('of several the pressed one is chosen, and the present one leaves the sheet open', async () => {
  const choose = jest.fn();
  await open(() => {
    const [isVisible, setIsVisible] = useState(true);
    return (
      <DropdownBottomSheet
        data={[
          { text: '최신순', value: 'new' },
          { text: '별점순', value: 'best' },
        ]}
        selectData={choose}
        selectedData="new"
        setIsVisible={setIsVisible}
        title="정렬"
        visible={isVisible}
      />
    );
  });
  screen.getByRole('radio', { name: '최신순', checked: true });
  await press('최신순');
  expect(choose).not.toHaveBeenCalled();
  await press('별점순');
  expect(choose.mock.calls).toEqual([[{ text: '별점순', value: 'best' }]]);
  expect(screen.queryByText('정렬')).toBeNull();
});

test.each([true, false])('a card has a cross if it wants one: %s', async (closeButton) => {
  const onClose = jest.fn();
  await open(() => (
    <CenterCard closeButton={closeButton} name="card" onClose={onClose} visible>
      {null}
    </CenterCard>
  ));
  const cross = screen.queryByLabelText('닫기');
  expect(Boolean(cross)).toBe(closeButton);
  if (!cross) return;
  fireEvent.press(cross);
  await pass();
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a question before a step stays until one of its two answers is pressed', async () => {
  const answers = { onCancel: jest.fn(), onConfirm: jest.fn() };
  await open(() => <ConfirmModal {...answers} isVisible message="나가시겠어요?" title="알림" />);
  await pressBackKey();
  screen.getByText('나가시겠어요?');
  expect(answers.onCancel).not.toHaveBeenCalled();
  await press('취소');
  expect(answers.onCancel).toHaveBeenCalledTimes(1);
  expect(answers.onConfirm).not.toHaveBeenCalled();
  await press('확인');
  expect(answers.onConfirm).toHaveBeenCalledTimes(1);
});

test('the notice of a screen gives way to the next one, and each of its buttons does its own', async () => {
  const buttons = { onPressButton: jest.fn(), onPressSubButton: jest.fn() };
  await open(() => (
    <NoticeAlertModal
      {...buttons}
      buttonText="특가 보기"
      subButtonText="나중에"
      title="특가가 끝났어요"
      visible
    />
  ));
  await act(async () => navigationRef.navigate('FAQScreen'));
  await pass();
  const notice = screen.queryByText('특가가 끝났어요', { includeHiddenElements: true });
  expect(notice).toBeNull();
  await act(async () => navigationRef.goBack());
  await pass();
  await press('나중에');
  expect(buttons.onPressSubButton).toHaveBeenCalledTimes(1);
  expect(buttons.onPressButton).not.toHaveBeenCalled();
});

test('the back key leaves the screen of a notice, whose offer nobody has taken', async () => {
  const take = jest.fn();
  await open(() => (
    <NoticeAlertModal buttonText="특가 보기" onPressButton={take} title="끝" visible />
  ));
  await pressBackKey();
  expect(getScreenNames()).toEqual(['Home']);
  expect(take).not.toHaveBeenCalled();
});

test('who closes the notice of their consents has read it, and keeps them', async () => {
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
