import { useCallback, useRef, useState } from 'react';
import { filterReadableImages } from '../../net/formImages';
import type { PickedImage } from '../../net/records/PickedImage';
import { announce } from '../../platform/announce';
import { alert } from '../../platform/dialogs';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { preparePhotos } from '../../platform/preparePhotos';
import { pickWithPermission } from './pickWithPermission';

const maxPhotos = 10;

interface Options {
  /** Text of the alert if the user has denied access. */
  deniedMessage: string;
  limitTitle: string;
  storedCount?: number;
  initialPhotos?: readonly PickedImage[];
}

/** Up to ten photos for a form. `PhotoPickerRow` shows the photos. */
export function usePhotoPicker({
  deniedMessage,
  limitTitle,
  storedCount = 0,
  initialPhotos = [],
}: Options) {
  const [photos, setPhotos] = useState(initialPhotos);
  const [isPicking, setIsPicking] = useState(false);
  const isBusy = useRef(false);

  /** Removes photos that no longer exist on the device, and asks the user to choose again. */
  const removeUnreadablePhotos = useCallback(async (selectedPhotos: readonly PickedImage[]) => {
    const readablePhotos = await filterReadableImages(selectedPhotos);
    if (readablePhotos.length === selectedPhotos.length) return;
    setPhotos((current) =>
      current.filter((photo) => readablePhotos.includes(photo) || !selectedPhotos.includes(photo)),
    );
    alert('사진을 다시 골라주세요', '고르셨던 사진이 더 이상 남아 있지 않아요.');
  }, []);

  const choosePhotos = async () => {
    const remainingCount = maxPhotos - photos.length - storedCount;
    const showLimitAlert = () =>
      alert(limitTitle, '사진은 한번에 최대 10장까지 업로드 할 수 있어요.', [
        { text: '확인', style: 'cancel' },
      ]);
    if (remainingCount <= 0) return showLimitAlert();
    const picked = await PermissionsUtils.selectMultipleImages({
      multiple: true,
      mediaType: 'photo',
      maxFiles: maxPhotos - photos.length,
    });
    if (picked.length > remainingCount) showLimitAlert();
    const selectedPhotos = picked.slice(0, remainingCount);
    setIsPicking(selectedPhotos.length > 0);
    const preparedPhotos = await preparePhotos(selectedPhotos);
    setPhotos((current) => [...current, ...preparedPhotos]);
  };

  const pickPhotos = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    await pickWithPermission(choosePhotos, {
      limited: '주미보에 일부 사진만  권한을 허용하셨습니다.\n더 많은 사진을 설정하고 싶으신가요?',
      denied: deniedMessage,
    });
    isBusy.current = false;
    setIsPicking(false);
  };

  const removePhoto = (photo: PickedImage) => {
    setPhotos((current) => current.filter((each) => each !== photo));
    announce('사진을 뺐어요.');
  };
  return { photos, pickPhotos, removePhoto, isPicking, removeUnreadablePhotos };
}
