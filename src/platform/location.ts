import * as Location from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

const maximumAgeMs = 10_000;
const timeoutMs = 15_000;

/** Returns the device's position, which may be up to 10 seconds old. Rejects with a `code` and a `message`. */
export async function currentPosition(): Promise<Position> {
  const lastKnown = await Location.getLastKnownPositionAsync({ maxAge: maximumAgeMs });
  const { latitude, longitude } = (lastKnown ?? (await freshPosition())).coords;
  return { latitude, longitude };
}

function freshPosition() {
  let timer: ReturnType<typeof setTimeout>;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(
      () => reject(Object.assign(new Error('Location request timed out.'), { code: 3 })),
      timeoutMs,
    );
  });
  const position = Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High });
  return Promise.race([position, timeout]).finally(() => clearTimeout(timer));
}
