import type * as Android from './prefetchPicture';

export const prefetchPicture: typeof Android.prefetchPicture = (address) =>
  new Promise((answer) => {
    const picture = new Image();
    picture.onload = () => answer(true);
    picture.onerror = () => answer(false);
    picture.src = address;
  });
