// Unused so far, but kept on purpose (see CONTRIBUTING.md).

import { readStored } from '../platform/storage';
import { AUTH_TOKEN_KEY } from './AuthStore';
import { byReference, createStore, extendStore } from './createStore';

/**
 * Holds a token and the current order; `loadToken` fills the token from device storage and returns
 * it.
 */
const state = createStore({ token: byReference(''), currentOrder: byReference(null) });

async function loadToken(): Promise<string> {
  const storedToken = await readStored(AUTH_TOKEN_KEY);
  // If nothing is stored, the token set earlier stays and is returned.
  if (storedToken) state.setToken(storedToken);
  return state.token;
}

export const PaymentStore = extendStore(state, { loadToken, setCurrentOrder() {} });
