import { act, renderHook } from '@testing-library/react-native';
import { Image } from 'react-native';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { closeDialogs } from '../platform/pressInTest';
import { usePhotoPicker } from './usePhotoPicker';

// The next dialog waits for a press on this one.
const alert = closeDialogs();
const choose = jest.spyOn(PermissionsUtils, 'selectMultipleImages');
jest
  .spyOn(PermissionsUtils, 'checkImageLibraryPermission')
  .mockResolvedValue({ permission: 'granted' });
jest.spyOn(Image, 'getSize').mockImplementation((async (uri: string) => {
  if (uri.endsWith('.broken')) throw new Error('unreadable');
  return { width: 1, height: 1 };
}) as never);

const photos = (count: number, ending = 'jpg') =>
  Array.from({ length: count }, (_, place) => ({
    mime: 'image/jpeg',
    sourceUri: `file://${place}.${ending}`,
    filename: `${place}`,
  }));

test('ten photos are the most, with those that are stored; unreadable ones are refused', async () => {
  const { result } = renderHook(() =>
    usePhotoPicker({ deniedMessage: '', limitTitle: '너무 많아요', storedCount: 4 }),
  );
  const pick = async (count: number, ending?: string) => {
    choose.mockResolvedValueOnce(photos(count, ending));
    await act(() => result.current.pick());
    return [result.current.photos.length, alert.mock.calls.splice(0).map(([title]) => title)];
  };
  expect(await pick(2, 'broken')).toEqual([0, ['사진을 읽을 수 없어요']]);
  expect(await pick(3)).toEqual([3, []]);
  expect(await pick(5)).toEqual([6, ['너무 많아요']]);
  expect(await pick(1)).toEqual([6, ['너무 많아요']]);
});
