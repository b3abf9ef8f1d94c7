import { agrees } from '../../platform/agrees';
import { readContacts } from '../../platform/contacts';
import { deviceKeys } from '../../platform/deviceKeys';
import { readStored } from '../../platform/storage';
import { openPhoneBook } from './phoneBook';
import { changeUserInfo } from './userRecord';

jest.mock('../../platform/agrees', () => ({ agrees: jest.fn() }));
jest.mock('../../platform/contacts', () => ({ readContacts: jest.fn(async () => []) }));

const askSystem = jest.fn(async () => 'granted' as const);

test('the phone book leaves only for whom the user has agreed to have it, though the phone allows it to be read', async () => {
  changeUserInfo({ _id: 'me' });
  jest.mocked(agrees).mockResolvedValue(false);
  expect(await openPhoneBook('grovio', askSystem, false)).toBe('disagreed');
  expect(agrees).not.toHaveBeenCalled();
  const twice = [openPhoneBook('grovio', askSystem), openPhoneBook('grovio', askSystem)];
  expect(await Promise.all(twice)).toEqual(['disagreed', 'disagreed']);
  for (const step of [askSystem, readContacts]) expect(step).not.toHaveBeenCalled();

  // The next press asks anew. After a yes nobody is asked again, and nobody else may have it.
  jest.mocked(agrees).mockResolvedValue(true);
  for (const mayAskUser of [true, true, false])
    expect(await openPhoneBook('grovio', askSystem, mayAskUser)).toEqual([]);
  expect(agrees).toHaveBeenCalledTimes(2);
  expect(await openPhoneBook('kesho', askSystem, false)).toBe('disagreed');
  expect(JSON.parse((await readStored(deviceKeys.phoneBookReaders))!)).toEqual({ me: ['grovio'] });

  changeUserInfo({ _id: 'somebody else' });
  expect(await openPhoneBook('grovio', askSystem, false)).toBe('disagreed');
});
