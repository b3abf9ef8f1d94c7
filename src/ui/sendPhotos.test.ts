import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { sendPhotos } from './sendPhotos';

jest.mock('../platform/dialogs');

test('photos that could not be uploaded are sent again by each press of the buyer', async () => {
  const photos = [{ sourceUri: 'data:,1', mime: 'image/jpeg', filename: '1.jpg' }];
  const send = jest.spyOn(BackendApis, 'setOrderRefundImages').mockResolvedValue(undefined);
  const choices = ['다시 보내기', '닫기', '다시 보내기'];
  jest.mocked(alert).mockImplementation((_title, _message, buttons) => {
    const choice = choices.shift();
    buttons?.find(({ text }) => text === choice)?.onPress?.();
  });
  expect(await sendPhotos('return', 'order', photos)).toBe(false);
  expect(send.mock.calls).toEqual(Array(2).fill(['order', photos]));

  send.mockResolvedValueOnce({ status: 400 }).mockResolvedValueOnce({ status: 200 });
  expect(await sendPhotos('return', 'order', photos)).toBe(true);
});
