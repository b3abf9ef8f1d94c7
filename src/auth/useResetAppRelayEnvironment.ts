import { useContext } from 'react';
import { AppRelayEnvironmentContext } from '../net/RelayProvider';

/** Returns a function that discards the guest's GraphQL data after a sign-in. */
export const useResetAppRelayEnvironment = () => useContext(AppRelayEnvironmentContext).reset;
