import { reportFailure } from './crashReporter';
import { readStored, writeStored } from './storage';

/**
 * Keeps on the device what is to survive the end of the application. `restore` gets what earlier starts have left, once, and
 * `getValue` says what is to lie there.
 */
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
  /** A device that is full or refuses stops nobody: it is then known until the application closes. */
  const write = () => {
    lastWrite = lastWrite
      .then(() => writeStored(key, JSON.stringify(getValue())))
      .catch(reportFailure);
    return lastWrite;
  };
  return { read, write };
}
