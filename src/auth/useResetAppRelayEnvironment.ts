import { useContext } from 'react';
import { AppRelayEnvironmentContext } from '../net/RelayProvider';

/** Gives the function after which no screen shows the GraphQL data of the user before a sign-in. */
export const useResetAppRelayEnvironment = () => useContext(AppRelayEnvironmentContext).reset;
