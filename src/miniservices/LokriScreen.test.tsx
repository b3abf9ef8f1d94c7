/*
 * Checks the rule that keeps ads out of the web view: the load callback must answer `true` for a
 * service URL, and `false` for an ad, which it hands to `openOutside`.
 */
import { AppConfig } from '../config/AppConfig';
import { openOutside } from '../platform/links';
import { LokriScreen } from './LokriScreen';
import { openService } from './serviceInTest';

test('opens ads outside the app, and its own pages inside', () => {
  const { webView } = openService('LokriScreen', LokriScreen);
  const mayLoad = (url: string) => webView().onShouldStartLoadWithRequest({ url });
  expect(mayLoad(`${AppConfig.lokriUrl}/draw`)).toBe(true);
  expect(openOutside).not.toHaveBeenCalled();
  const ad = `${AppConfig.lotteryAdPrefix}/1`;
  expect(mayLoad(ad)).toBe(false);
  expect(openOutside).toHaveBeenCalledWith(ad);
});
