import type * as Android from './newId';
import { toHex } from './toHex';

export const newId: typeof Android.newId = () => toHex(crypto.getRandomValues(new Uint8Array(12)));
