import { useEffect, useRef, useState } from 'react';
import { imagesLeft } from '../net/addImages';
import type { PickedImage } from '../net/records/PickedImage';
import { alert } from '../platform/dialogs';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { readyPhoto } from '../platform/picturePicker';
import { pickWithPermission } from './pickWithPermission';

const mostPhotos = 10;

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
  const [begun] = useState(start);
  const [photos, setPhotos] = useState(begun);
  const [isPicking, setIsPicking] = useState(false);
  const isBusy = useRef(false);

  useEffect(() => {
    imagesLeft(begun).then((left) => {
      if (left.length === begun.length) return;
      setPhotos((now) => now.filter((photo) => left.includes(photo) || !begun.includes(photo)));
      alert('사진을 다시 골라주세요', '고르셨던 사진이 더 이상 남아 있지 않아요.');
    });
  }, [begun]);

  const choose = async () => {
    const room = mostPhotos - photos.length - storedCount;
    const tellLimit = () =>
      alert(limitTitle, '사진은 한번에 최대 10장까지 업로드 할 수 있어요.', [
        { text: '확인', style: 'cancel' },
      ]);
    if (room <= 0) return tellLimit();
    const picked = await PermissionsUtils.selectMultipleImages({
      multiple: true,
      mediaType: 'photo',
      maxFiles: mostPhotos - photos.length,
    });
    if (picked.length > room) tellLimit();
    const chosen = picked.slice(0, room);
    setIsPicking(chosen.length > 0);
    const ready: PickedImage[] = [];
    // One by one: a few large ones together would fill a small phone's memory.
    for (const photo of chosen) {
      const readable = await readyPhoto(photo);
      if (readable) ready.push(readable);
    }
    if (ready.length < chosen.length)
      alert('사진을 읽을 수 없어요', '다른 사진을 선택하거나 JPG, PNG 형식으로 올려주세요.');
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
  return { photos, pick, isPicking };
}
