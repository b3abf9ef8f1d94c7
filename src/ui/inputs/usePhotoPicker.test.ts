import { act, renderHook } from '@testing-library/react-native';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import * as picturePicker from '../../platform/photoPicker';
import { autoDismissDialogs } from '../../platform/pressInTest';
import { usePhotoPicker } from './usePhotoPicker';

// Dismisses each dialog, because the next one opens only afterwards.
const alert = autoDismissDialogs();
const selectImages = jest.spyOn(PermissionsUtils, 'selectMultipleImages');
jest
  .spyOn(PermissionsUtils, 'checkImageLibraryPermission')
  .mockResolvedValue({ permission: 'granted' });
jest
  .spyOn(picturePicker, 'preparePhoto')
  .mockImplementation(async (photo) => (photo.sourceUri.endsWith('.broken') ? undefined : photo));

const photos = (count: number, extension = 'jpg') =>
  Array.from({ length: count }, (_, index) => ({
    mime: 'image/jpeg',
    sourceUri: `file://${index}.${extension}`,
    filename: `${index}`,
  }));

test('allows ten photos, including uploaded photos', async () => {
  const { result } = renderHook(() =>
    usePhotoPicker({ deniedMessage: '', limitTitle: '너무 많아요', storedCount: 4 }),
  );
  const pick = async (count: number, extension?: string) => {
    selectImages.mockResolvedValueOnce(photos(count, extension));
    await act(() => result.current.pickPhotos());
    return [result.current.photos.length, alert.mock.calls.splice(0).map(([title]) => title)];
  };
  expect(await pick(2, 'broken')).toEqual([0, ['사진을 읽을 수 없어요']]);
  expect(await pick(3)).toEqual([3, []]);
  expect(await pick(5)).toEqual([6, ['너무 많아요']]);
  expect(await pick(1)).toEqual([6, ['너무 많아요']]);
  // Removing a photo makes room for another one.
  const [first, ...otherPhotos] = result.current.photos;
  act(() => result.current.removePhoto(first!));
  expect(result.current.photos).toEqual(otherPhotos);
  expect(await pick(1)).toEqual([6, []]);
});
