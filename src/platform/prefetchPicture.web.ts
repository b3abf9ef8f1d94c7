import type * as Android from './prefetchPicture';

export const prefetchPicture: typeof Android.prefetchPicture = (url) =>
  new Promise((resolve) => {
    const picture = new Image();
    picture.onload = () => resolve(true);
    picture.onerror = () => resolve(false);
    picture.src = url;
  });
