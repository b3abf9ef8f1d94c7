import { createContext, type PropsWithChildren, useContext, useMemo } from 'react';
import type { AnalyticsCore } from './AnalyticsCore';

const AnalyticsContext = createContext<{ analyticsCore: AnalyticsCore | null }>({
  analyticsCore: null,
});

export function AppAnalyticsProvider({
  analyticsCore,
  children,
}: PropsWithChildren<{ analyticsCore: AnalyticsCore }>) {
  const value = useMemo(() => ({ analyticsCore }), [analyticsCore]);
  return <AnalyticsContext.Provider value={value}>{children}</AnalyticsContext.Provider>;
}

/** Returns `null` outside the provider. */
export const useAppAnalytics = () => useContext(AnalyticsContext).analyticsCore;
