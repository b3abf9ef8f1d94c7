import { useContext } from 'react';
import { AppRelayEnvironmentContext } from '../net/RelayProvider';

/** Returns a function that marks all cached GraphQL data as stale. Call this function after a sign-in. */
export const useResetAppRelayEnvironment = () => useContext(AppRelayEnvironmentContext).reset;
