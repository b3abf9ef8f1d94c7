import { reportFailure } from './crashReporter';
import { readStored, writeStored } from './storage';

/**
 * Keeps on the device what is to survive the end of the application. `take` gets what earlier starts have left, once, and
 * `give` says what is to lie there.
 */
export function createPersisted<Value>(
  key: string,
  take: (left: Value) => void,
  give: () => Value,
) {
  let reading: Promise<unknown> | undefined;
  const read = () => {
    reading ??= readStored(key)
      .then((text) => text && take(JSON.parse(text)))
      .catch(reportFailure);
    return reading;
  };
  let writing: Promise<void> = Promise.resolve();
  /** A device that is full or refuses stops nobody: it is then known until the application closes. */
  const write = () => {
    writing = writing.then(() => writeStored(key, JSON.stringify(give()))).catch(reportFailure);
    return writing;
  };
  return { read, write };
}
