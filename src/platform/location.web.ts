import type * as Android from './location';

export const currentPosition: typeof Android.currentPosition = () =>
  new Promise((done, fail) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => done({ latitude, longitude }),
      fail,
      { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 },
    );
  });
