import { screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { CenterModal } from './CenterModal';

const type = 'firstConversionNudge';
const key = `@zumivo@modal_hidden_${type}`;
const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();

test.each([
  ['shows the modal if the storage contains no time', key, undefined, true],
  ['shows the modal if the stored time belongs to another modal', `${key}2`, inHours(1), true],
  ['hides the modal until the stored time', key, inHours(1), false],
  ['shows the modal after the stored time', key, inHours(-1), true],
  ['shows the modal if the stored time is invalid', key, 'soon', true],
])('%s', async (_label, storedKey, hiddenUntil, isShown) => {
  await removeStored(key);
  if (hiddenUntil) await writeStored(storedKey, hiddenUntil);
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
