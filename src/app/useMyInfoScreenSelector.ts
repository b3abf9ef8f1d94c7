import type { ComponentType } from 'react';
import { useVariloGateway } from '../stores/experiments/useVariloGateway';
import { UserStore } from '../stores/UserStore';
import { screenOf } from './screenOf';

/** Returns the screen of the my-info tab. If the tab shows a web page, guests get the sign-in screen instead. */
export function useMyInfoScreenSelector(): ComponentType {
  const { isGuest } = UserStore;
  const isWebPage = useVariloGateway('my-info-webview').data;
  if (!isWebPage) return screenOf('MainBMyInfoScreen');
  return screenOf(isGuest ? 'LoginScreen' : 'MyInfoWebviewScreen');
}
