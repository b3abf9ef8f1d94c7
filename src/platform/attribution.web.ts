/*
 * Replaces the attribution SDK in the browser. Setup, start and opened URLs go to `recordSdkCall`,
 * incoming links arrive as window events, and share links come from an HTTP endpoint.
 */
import { AppConfig } from '../config/AppConfig';
import type * as Android from './attribution';
import { recordSdkCall } from './browser/recordSdkCall';

export const configureAttribution: typeof Android.configureAttribution = ({ linkDomain }) =>
  recordSdkCall('attribution', 'configureAttribution', linkDomain);

/** In the browser, the window event "attribution-link" simulates a link. */
export const startAttribution: typeof Android.startAttribution = (onDeepLink) => {
  recordSdkCall('attribution', 'startAttribution');
  // Passes `detail` on unchecked, so the sender has to give it the shape of an `AttributionEvent`.
  // The callback for install conversions is never called here.
  const onEvent = (event: Event) =>
    onDeepLink((event as CustomEvent<Android.AttributionEvent>).detail);
  window.addEventListener('attribution-link', onEvent);
  return () => window.removeEventListener('attribution-link', onEvent);
};

export const reportOpeningUrl: typeof Android.reportOpeningUrl = (url) =>
  recordSdkCall('attribution', 'reportOpeningUrl', url);

/** Creates a short link at the local backend. */
export const makeAttributionLink: typeof Android.makeAttributionLink = async ({ userParams }) => {
  // Only these four parameters reach the backend; the channel and other options are dropped.
  const { af_dp, af_og_title, af_og_description, af_og_image } = userParams;
  const response = await fetch(AppConfig.shortLinkUrl, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({
      link: af_dp,
      title: af_og_title,
      description: af_og_description,
      imageUrl: af_og_image,
    }),
  });
  return (await response.json()).shortLink;
};

/**
 * Undefined is also what the native version returns without a key.
 */
export const attributionId: typeof Android.attributionId = async () => undefined;
