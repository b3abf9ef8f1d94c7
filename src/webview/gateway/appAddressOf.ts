/**
 * The address with which the system opens another application. Pages of gateways also name one in the way of the
 * browser, "intent://pay#Intent;scheme=kakaotalk;end", which the system does not know.
 */
export function appAddressOf(address: string): string {
  const [place = '', facts = ''] = address.split('#Intent;');
  const scheme = facts.match(/(?:^|;)scheme=([^;=]+)/)?.[1];
  return scheme ? place.replace(/^intent:/, `${scheme}:`) : address;
}
