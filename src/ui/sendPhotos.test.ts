import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { photoUploads, sendPhotos } from './sendPhotos';

jest.mock('../platform/dialogs');

test('photos that could not be uploaded are sent again, until the buyer gives up', async () => {
  const photos = [{ sourceUri: 'data:,1', mime: 'image/jpeg', filename: '1.jpg' }];
  const send = jest.spyOn(BackendApis, 'setOrderRefundImages').mockResolvedValue(undefined);
  const choices = ['다시 보내기', '닫기', '다시 보내기'];
  jest.mocked(alert).mockImplementation((_title, _message, buttons) => {
    const choice = choices.shift();
    buttons?.find(({ text }) => text === choice)?.onPress?.();
  });
  expect(await sendPhotos('return', 'order', photos)).toBe(false);
  const id = send.mock.calls[0]![2];
  expect(send.mock.calls).toEqual(Array(3).fill(['order', photos, id]));

  send.mockResolvedValueOnce({ status: 400 }).mockResolvedValueOnce({ status: 200 });
  expect(await sendPhotos('return', 'order', photos)).toBe(true);
});

test('photos that have gone on by themselves while the buyer reads of the failure are not sent twice', async () => {
  const photos = [{ sourceUri: 'data:,2', mime: 'image/jpeg', filename: '2.jpg' }];
  const send = jest.spyOn(BackendApis, 'setOrderQuestionImages').mockResolvedValue(undefined);
  jest.mocked(alert).mockImplementation(async (_title, _message, buttons) => {
    send.mockClear().mockResolvedValue({ status: 200 });
    await photoUploads.settle();
    buttons?.find(({ text }) => text === '다시 보내기')?.onPress?.();
  });
  expect(await sendPhotos('question', 'order', photos)).toBe(true);
  expect(send).toHaveBeenCalledTimes(1);
});
