import type * as Android from './fetchPicture';

export const fetchPicture: typeof Android.fetchPicture = (address) =>
  new Promise((answer) => {
    const picture = new Image();
    picture.onload = () => answer(true);
    picture.onerror = () => answer(false);
    picture.src = address;
  });
