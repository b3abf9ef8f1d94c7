import * as Location from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

const maximumAgeMs = 10_000;
const timeoutMs = 15_000;

/** Where the device is, as exactly as it can tell. Fails with a `code` and a `message`. */
export async function currentPosition(): Promise<Position> {
  const recent = await Location.getLastKnownPositionAsync({ maxAge: maximumAgeMs });
  const { latitude, longitude } = (recent ?? (await freshPosition())).coords;
  return { latitude, longitude };
}

function freshPosition() {
  let alarm: ReturnType<typeof setTimeout>;
  const tooLate = new Promise<never>((_, fail) => {
    alarm = setTimeout(
      () => fail(Object.assign(new Error('Location request timed out.'), { code: 3 })),
      timeoutMs,
    );
  });
  const found = Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High });
  return Promise.race([found, tooLate]).finally(() => clearTimeout(alarm));
}
