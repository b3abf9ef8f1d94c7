import { idOf } from './idOf';
import type * as Android from './newId';

export const newId: typeof Android.newId = () => idOf(crypto.getRandomValues(new Uint8Array(12)));
