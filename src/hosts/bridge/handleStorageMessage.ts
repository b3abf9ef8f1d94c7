/*
 * Runs storage requests from web pages and builds their answers. A caller must check a message
 * with isStorageMessage first, because the other two functions look up its handler by type and
 * rely on finding one. handleStorageMessage runs that handler and puts its result, or the error,
 * into a payload under the id of the message, so that the page can match the answer to its
 * request.
 */
import { readStored, removeStored, storedKeys, writeStored } from '../../platform/storage';
import type { PageMessage } from '../../webview/PageMessage';

/** Missing values are `null`. */
export const readStoredValues = async (keys: string[]) =>
  Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await readStored(key)])));

interface StorageHandler {
  needsPayload?: boolean;
  run: (payload: never) => Promise<unknown>;
  /** Fields of the error response. Default: `success: false`. */
  failure?: object;
}

/** Older pages send these messages, without the prefix `REQ_`. */
const storageHandlers: Record<string, StorageHandler> = {
  storage_setItem: {
    needsPayload: true,
    run: ({ key, value }: { key: string; value: string }) => writeStored(key, value),
  },
  storage_getItem: {
    needsPayload: true,
    run: async ({ key }: { key: string }) => ({ value: await readStored(key) }),
    failure: { value: null },
  },
  storage_removeItem: {
    needsPayload: true,
    run: ({ key }: { key: string }) => removeStored(key),
  },
  storage_clear: {
    run: async () => {
      await Promise.all((await storedKeys()).map(removeStored));
    },
  },
  storage_getAllKeys: {
    run: async () => ({ keys: await storedKeys() }),
    failure: { keys: [] },
  },
  storage_multiGet: {
    needsPayload: true,
    run: async ({ keys }: { keys: string[] }) => ({ values: await readStoredValues(keys) }),
    failure: { values: {} },
  },
  storage_multiSet: {
    needsPayload: true,
    run: async ({ items }: { items: Record<string, string> }) => {
      // Writes one item after another. If the second of three fails, the first stays stored and
      // the third is not written.
      for (const [key, value] of Object.entries(items)) await writeStored(key, value);
    },
  },
};

/**
 * Checks own keys only, so an inherited name such as toString doesn't count as a storage message.
 */
export const isStorageMessage = ({ type }: PageMessage) => Object.hasOwn(storageHandlers, type);

/**
 * A failed storage_getItem gives { value: null, error }, and a failed storage_setItem gives {
 * success: false, error }.
 */
export const toStorageError = ({ id, type }: PageMessage, error: string) => ({
  id,
  payload: { ...(storageHandlers[type]!.failure ?? { success: false }), error },
});

/** Returns `undefined` if a required payload is missing. */
export async function handleStorageMessage(message: PageMessage): Promise<object | undefined> {
  const { needsPayload, run } = storageHandlers[message.type]!;
  if (needsPayload && !message.payload) return undefined;
  try {
    const result = await run(message.payload as never);
    // Handlers without a result answer { success: true }. A missing key still answers { value:
    // null }, because that object is truthy.
    return { id: message.id, payload: result || { success: true } };
  } catch (error) {
    return toStorageError(message, (error as Error).message);
  }
}
