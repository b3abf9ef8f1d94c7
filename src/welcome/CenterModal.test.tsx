import { screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { CenterModal } from './CenterModal';

const type = 'firstConversionNudge';
const key = `@zumivo@modal_hidden_${type}`;
const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();

test.each([
  ['nothing', 'shown', undefined, true],
  ['a time for another type', 'shown', undefined, true],
  ['a time in the future', 'hidden', inHours(1), false],
  ['a time in the past', 'shown', inHours(-1), true],
  ['an invalid time', 'shown', 'soon', true],
])('if the storage contains %s, the modal is %s', async (label, _state, hiddenUntil, isShown) => {
  await removeStored(key);
  if (hiddenUntil) await writeStored(key, hiddenUntil);
  if (label === 'a time for another type') await writeStored(`${key}2`, inHours(1));
  const setShowModal = jest.fn();
  await openScreen({
    Home: () => <CenterModal setShowModal={setShowModal} type={type} visible />,
  });
  if (isShown) {
    await screen.findByText('할인 받기 →');
    expect(setShowModal).not.toHaveBeenCalled();
    expect(await readStored(key)).toBeNull();
  } else {
    await waitFor(() => expect(setShowModal).toHaveBeenCalledWith(false));
    expect(screen.queryByText('할인 받기 →')).toBeNull();
  }
});
