/*
 * Checks that the entrance code stays in memory but never reaches the device's storage.
 */
import { waitFor } from '@testing-library/react-native';
import { deviceKeys } from '../../platform/deviceKeys';
import { readStored } from '../../platform/storage';
import { emptyAddressForm } from './AddressForm';
import { addressDraftRestorer, getAddressDraft, saveAddressDraft } from './addressDraft';

test('persists the draft of an address without the entrance code', async () => {
  // Finishes restoring first, so that a late read can't interfere with the draft saved below.
  await addressDraftRestorer.settle();
  const form = { ...emptyAddressForm, detailAddress: '101호', hasCode: true };
  saveAddressDraft({ ...form, frontDoorPassword: '2580#' });
  // `saveAddressDraft` returns before the write has finished, so the test polls.
  await waitFor(async () => expect(await readStored(deviceKeys.addressDraft)).toContain('101호'));
  expect(await readStored(deviceKeys.addressDraft)).not.toContain('2580#');
  expect(getAddressDraft().frontDoorPassword).toBe('2580#');
});
