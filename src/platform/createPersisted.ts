import { reportFailure } from './crashReporter';
import { readStored, writeStored } from './storage';

/** Persists a value on the device. `read` loads the value only once. */
export function createPersisted<Value>(
  key: string,
  restore: (persisted: Value) => void,
  getValue: () => Value,
) {
  let readPromise: Promise<unknown> | undefined;
  const read = () => {
    readPromise ??= readStored(key)
      .then((text) => text && restore(JSON.parse(text)))
      .catch(reportFailure);
    return readPromise;
  };
  let lastWrite: Promise<void> = Promise.resolve();
  /** If writing fails (disk full), the value is lost when the app closes. */
  const write = () => {
    lastWrite = lastWrite
      .then(() => writeStored(key, JSON.stringify(getValue())))
      .catch(reportFailure);
    return lastWrite;
  };
  return { read, write };
}
