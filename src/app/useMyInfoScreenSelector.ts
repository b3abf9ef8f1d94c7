import type { ComponentType } from 'react';
import { useVariloGateway } from '../stores/experiments/useVariloGateway';
import { UserStore } from '../stores/UserStore';
import { screenOf } from './screenOf';

/** The screen of the my-info tab: the shop site's page has a sign-in screen of its own for guests. */
export function useMyInfoScreenSelector(): ComponentType {
  const { isGuest } = UserStore;
  const isWebPage = useVariloGateway('my-info-webview').data;
  if (!isWebPage) return screenOf('MainBMyInfoScreen');
  return screenOf(isGuest ? 'LoginScreen' : 'MyInfoWebviewScreen');
}
