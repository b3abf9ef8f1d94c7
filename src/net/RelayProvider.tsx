import { createContext, type PropsWithChildren, useMemo, useState } from 'react';
import { RelayEnvironmentProvider } from 'react-relay';
import { getEnvironmentForNewWindow } from './relayEnvironment';

/** `reset` marks all cached data as stale. */
export const AppRelayEnvironmentContext = createContext<{ reset?: () => void }>({});

export function RelayProvider({ children }: PropsWithChildren) {
  const [environment] = useState(getEnvironmentForNewWindow);
  const context = useMemo(
    () => ({
      reset: () => environment.commitUpdate((store) => store.getRoot().invalidateRecord()),
    }),
    [environment],
  );
  return (
    <RelayEnvironmentProvider environment={environment}>
      <AppRelayEnvironmentContext.Provider value={context}>
        {children}
      </AppRelayEnvironmentContext.Provider>
    </RelayEnvironmentProvider>
  );
}
