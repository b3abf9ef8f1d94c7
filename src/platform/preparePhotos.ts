import { alert } from './dialogs';
import { type PickedImage, preparePhoto } from './photoPicker';

export const showUnreadablePhotoAlert = () =>
  alert('사진을 읽을 수 없어요', '다른 사진을 선택하거나 JPG, PNG 형식으로 올려주세요.');

/** Leaves out photos that can't be read, and shows an alert. */
export async function preparePhotos(picked: readonly PickedImage[]): Promise<PickedImage[]> {
  const prepared: PickedImage[] = [];
  // Sequentially, because several large photos would fill a small phone's memory.
  for (const photo of picked) {
    const preparedPhoto = await preparePhoto(photo);
    if (preparedPhoto) prepared.push(preparedPhoto);
  }
  if (prepared.length < picked.length) showUnreadablePhotoAlert();
  return prepared;
}
