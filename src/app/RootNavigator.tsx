import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { useRemoveEndedDeals } from '../catalog/price/useRemoveEndedDeals';
import { useReportAdLinks } from '../links/useReportAdLinks';
import { ROOT_SCREENS } from '../navigation/routes';
import { ScreenLoading } from '../ui/screens/ScreenLoading';
import { screenLayout } from '../ui/screens/screenLayout';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import { IsolatedHook } from './IsolatedHook';
import { MainStackNavigator } from './MainStackNavigator';
import { SecondSplashScreen } from './SecondSplashScreen';
import { SplashScreen } from './SplashScreen';
import { screenOf } from './screenOf';
import { usePersistUserId } from './usePersistUserId';
import { useSafeAreaPadding } from './useSafeAreaPadding';
import { useUserTelemetry } from './useUserTelemetry';

const Stack = createNativeStackNavigator();

const legalDocuments = [
  ROOT_SCREENS.TermsofService,
  ROOT_SCREENS.PrivacyPolicy,
  ROOT_SCREENS.PrivacyConsent,
  ROOT_SCREENS.MarketingPrivacy,
  ROOT_SCREENS.MarketingConsent,
];

/** Has no error boundary, so that `GlobalErrorFallback` replaces the app if the main stack fails to render. */
const shopLayout = ({ children }: { children: ReactNode }) => (
  <UnthrottledSuspense fallback={<ScreenLoading />}>{children}</UnthrottledSuspense>
);

export function RootNavigator() {
  const contentStyle = useSafeAreaPadding();

  return (
    <>
      <IsolatedHook use={usePersistUserId} />
      <IsolatedHook use={useUserTelemetry} />
      <IsolatedHook use={useReportAdLinks} />
      <IsolatedHook use={useRemoveEndedDeals} />
      <Stack.Navigator
        screenLayout={screenLayout}
        screenOptions={({ route }) => ({
          headerShown: false,
          gestureEnabled: false,
          animation: (route.params as { animation?: 'fade' } | undefined)?.animation ?? 'fade',
        })}
      >
        <Stack.Screen
          name={ROOT_SCREENS.SplashScreen}
          component={SplashScreen}
          options={{ animation: 'none' }}
        />
        <Stack.Screen name={ROOT_SCREENS.SecondSplashScreen} component={SecondSplashScreen} />
        <Stack.Screen
          name={ROOT_SCREENS.MainStackNavigator}
          component={MainStackNavigator}
          layout={shopLayout}
        />
        {legalDocuments.map((name) => (
          <Stack.Screen
            key={name}
            name={name}
            component={screenOf(name)}
            options={{ animation: 'ios_from_right', contentStyle }}
          />
        ))}
      </Stack.Navigator>
    </>
  );
}
