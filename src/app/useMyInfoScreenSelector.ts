import type { ComponentType } from 'react';
import { useVariloGateway } from '../stores/experiments/useVariloGateway';
import { UserStore } from '../stores/UserStore';
import { screenOf } from './screenOf';

export function useMyInfoScreenSelector(): ComponentType {
  const { isGuest } = UserStore;
  const isWebPage = useVariloGateway('my-info-webview').data;
  if (!isWebPage) return screenOf('MainBMyInfoScreen');
  return screenOf(isGuest ? 'LoginScreen' : 'MyInfoWebviewScreen');
}
