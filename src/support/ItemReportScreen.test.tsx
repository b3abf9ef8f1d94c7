/*
 * Drives the report form as a user would, by labels and texts, and reads the list of open screens
 * to tell whether it closed. One test leaves through the header with different amounts of input;
 * the other sends the form three times: without a reason, with a refused request and with an
 * accepted one.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { ItemReportScreen } from './ItemReportScreen';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const open = () =>
  openScreen({ Home: null, ItemReportScreen }, 'ItemReportScreen', {
    itemInfo: { _id: 'apple' },
  });
/**
 * The first press finds the picker by its prompt, so this works only while no reason is selected.
 */
const chooseReason = async () => {
  await press('신고 분류를 선택해주세요');
  await press('중복되어 등록된 상품');
};
const typeReport = () => fireEvent.changeText(screen.getByLabelText('신고 내용'), '어제도 봤어요.');

test.each([
  ['without confirmation if only a reason is selected', chooseReason, false],
  ['only after confirmation if text was entered', typeReport, true],
])('closes the form %s', async (_label, fillForm, isConfirmShown) => {
  await open();
  await fillForm();
  await press('뒤로 가기');
  expect(Boolean(screen.queryByText('작성 중인 신고가 있어요'))).toBe(isConfirmShown);
  if (isConfirmShown) {
    expect(getScreenNames()).toEqual(['Home', 'ItemReportScreen']);
    await press('확인');
  }
  expect(getScreenNames()).toEqual(['Home']);
});

test('stays open until the backend accepts the report', async () => {
  // Only the first request gets status 400. The press without a reason must not use it up, which
  // is why the call count is checked before a reason is chosen.
  const sendItemReport = jest
    .spyOn(BackendApis, 'sendItemReport')
    .mockResolvedValueOnce({ status: 400 });
  // Becomes the fourth argument of `sendItemReport`.
  ItemStore.setIsFrom('Home');
  await open();
  typeReport();
  await press('신고하기');
  expect(jest.mocked(alert).mock.lastCall![0]).toBe('신고 분류를 선택해주세요');
  expect(sendItemReport).not.toHaveBeenCalled();
  await chooseReason();
  await press('신고하기');
  expect(jest.mocked(alert).mock.lastCall![0]).toBe('신고가 접수되지 않았어요');
  expect(getScreenNames()).toEqual(['Home', 'ItemReportScreen']);
  expect(sendItemReport.mock.lastCall!.slice(0, 4)).toEqual([
    'apple',
    'duplicate-item',
    '중복되어 등록된 상품;\n어제도 봤어요.',
    'Home',
  ]);
  sendItemReport.mockResolvedValue({ status: 200 });
  await press('신고하기');
  expect(getScreenNames()).toEqual(['Home']);
});
