import { useCallback, useRef, useState } from 'react';
import { filterReadableImages } from '../net/addImages';
import type { PickedImage } from '../net/records/PickedImage';
import { announce } from '../platform/announce';
import { alert } from '../platform/dialogs';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { preparePhotos } from '../platform/preparePhotos';
import { pickWithPermission } from './pickWithPermission';

const maxPhotos = 10;

interface Options {
  /** What the user is told who has not allowed us to see pictures: what they are for. */
  deniedMessage: string;
  /** Heads the notice that there are too many. */
  limitTitle: string;
  /** How many photos the backend has already. */
  storedCount?: number;
  /** Those that the form begins with. */
  start?: readonly PickedImage[];
}

/** The photos of a form: up to ten, upright and small enough to be sent. `PhotoPickerRow` shows them. */
export function usePhotoPicker({
  deniedMessage,
  limitTitle,
  storedCount = 0,
  start = [],
}: Options) {
  const [photos, setPhotos] = useState(start);
  const [isPicking, setIsPicking] = useState(false);
  const isBusy = useRef(false);

  /** Takes off those that are no longer on the device: nothing could be sent with them. */
  const dropLost = useCallback(async (chosen: readonly PickedImage[]) => {
    const left = await filterReadableImages(chosen);
    if (left.length === chosen.length) return;
    setPhotos((now) => now.filter((photo) => left.includes(photo) || !chosen.includes(photo)));
    alert('사진을 다시 골라주세요', '고르셨던 사진이 더 이상 남아 있지 않아요.');
  }, []);

  const choose = async () => {
    const room = maxPhotos - photos.length - storedCount;
    const tellLimit = () =>
      alert(limitTitle, '사진은 한번에 최대 10장까지 업로드 할 수 있어요.', [
        { text: '확인', style: 'cancel' },
      ]);
    if (room <= 0) return tellLimit();
    const picked = await PermissionsUtils.selectMultipleImages({
      multiple: true,
      mediaType: 'photo',
      maxFiles: maxPhotos - photos.length,
    });
    if (picked.length > room) tellLimit();
    const chosen = picked.slice(0, room);
    setIsPicking(chosen.length > 0);
    const ready = await preparePhotos(chosen);
    setPhotos((before) => [...before, ...ready]);
  };

  const pick = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    await pickWithPermission(choose, {
      limited: '주미보에 일부 사진만  권한을 허용하셨습니다.\n더 많은 사진을 설정하고 싶으신가요?',
      denied: deniedMessage,
    });
    isBusy.current = false;
    setIsPicking(false);
  };

  const remove = (photo: PickedImage) => {
    setPhotos((now) => now.filter((each) => each !== photo));
    announce('사진을 뺐어요.');
  };
  return { photos, pick, remove, isPicking, dropLost };
}
