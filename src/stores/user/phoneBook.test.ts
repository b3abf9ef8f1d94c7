/*
 * Checks that contacts are handed over only after consent, which is kept per user and per service.
 * The dialog and the address book are mocked, while the consents go through the app's storage.
 */
import { confirm } from '../../platform/confirm';
import { readContacts } from '../../platform/contacts';
import { deviceKeys } from '../../platform/deviceKeys';
import { readStored } from '../../platform/storage';
import { requestPhoneBook } from './phoneBook';
import { changeUserInfo } from './userRecord';

jest.mock('../../platform/confirm', () => ({ confirm: jest.fn() }));
jest.mock('../../platform/contacts', () => ({ readContacts: jest.fn(async () => []) }));

const requestPermission = jest.fn(async () => 'granted' as const);

test('returns the contacts only if the user has agreed to share them with the service that asks', async () => {
  changeUserInfo({ _id: 'me' });
  jest.mocked(confirm).mockResolvedValue(false);
  expect(await requestPhoneBook('grovio', requestPermission, false)).toBe('disagreed');
  expect(confirm).not.toHaveBeenCalled();
  // Both calls start before the dialog is answered, so they share one dialog and one answer.
  const twice = [
    requestPhoneBook('grovio', requestPermission),
    requestPhoneBook('grovio', requestPermission),
  ];
  expect(await Promise.all(twice)).toEqual(['disagreed', 'disagreed']);
  for (const step of [requestPermission, readContacts]) expect(step).not.toHaveBeenCalled();

  // The user is asked again after a "no", but not after a "yes".
  jest.mocked(confirm).mockResolvedValue(true);
  for (const canAskUser of [true, true, false])
    expect(await requestPhoneBook('grovio', requestPermission, canAskUser)).toEqual([]);
  // One dialog for the pair above and one for the first call of the loop. The later calls find the
  // stored consent.
  expect(confirm).toHaveBeenCalledTimes(2);
  expect(await requestPhoneBook('kesho', requestPermission, false)).toBe('disagreed');
  // Neither the earlier "no" nor the refused `kesho` request leaves an entry.
  expect(JSON.parse((await readStored(deviceKeys.phoneBookConsents))!)).toEqual({
    me: ['grovio'],
  });

  // Consent belongs to the user id, so it doesn't carry over to the next user of the phone.
  changeUserInfo({ _id: 'somebody else' });
  expect(await requestPhoneBook('grovio', requestPermission, false)).toBe('disagreed');
});
