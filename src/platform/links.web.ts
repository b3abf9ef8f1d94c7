import type * as Android from './links';

/** `/?link=` holds the encoded launch link. It leaves the address bar at once: a restart must not route it again. */
function takeLaunchLink() {
  const address = new URL(window.location.href);
  const link = address.searchParams.get('link');
  if (link === null) return null;
  address.searchParams.delete('link');
  window.history.replaceState(window.history.state, '', address);
  return link;
}
const launchLink = takeLaunchLink();

export const getInitialLink: typeof Android.getInitialLink = async () => launchLink;

export const onLink: typeof Android.onLink = (listener) => {
  const hear = (event: Event) => listener((event as CustomEvent<string>).detail);
  window.addEventListener('app-link', hear);
  return () => window.removeEventListener('app-link', hear);
};

export const openOutside: typeof Android.openOutside = async (address) => {
  window.open(address, '_blank', 'noopener');
};
