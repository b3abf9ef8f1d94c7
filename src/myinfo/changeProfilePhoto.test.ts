import { pickProfilePhoto } from '../auth/pickProfilePhoto';
import { alert } from '../platform/dialogs';
import { saveProfilePhoto } from '../stores/user/profilePhoto';
import { changeProfilePhoto } from './changeProfilePhoto';

jest.mock('../auth/pickProfilePhoto', () => ({ pickProfilePhoto: jest.fn() }));
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../stores/user/profilePhoto', () => ({ saveProfilePhoto: jest.fn() }));

test.each([
  ['shows no alert if the photo is saved', 'photo', true, 0],
  ['shows an alert if the backend refuses the photo', 'photo', false, 1],
  ['shows no alert if the user picks no photo', undefined, false, 0],
])('%s', async (_label, photo, isSaved, alertCount) => {
  jest.mocked(pickProfilePhoto).mockResolvedValue(photo as never);
  jest.mocked(saveProfilePhoto).mockResolvedValue(isSaved);
  await changeProfilePhoto();
  expect(jest.mocked(saveProfilePhoto).mock.calls).toEqual(photo ? [[photo]] : []);
  expect(alert).toHaveBeenCalledTimes(alertCount);
});
