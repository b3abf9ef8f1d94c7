import { isAllowedOrigin } from '../config/isAllowedOrigin';

/** The address as it is loaded: with the session for a page of Vesma's, without any for another. */
export function withSession(address: string, token: string): string {
  if (!URL.canParse(address)) return address;
  const url = new URL(address);
  const expectedToken = isAllowedOrigin(address) ? token : null;
  if (!url.hash && url.searchParams.get('token') === expectedToken) return address;
  if (expectedToken === null) url.searchParams.delete('token');
  else url.searchParams.set('token', expectedToken);
  return `${address.split(/[?#]/)[0]}?${url.searchParams}`;
}
