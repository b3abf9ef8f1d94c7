/**
 * The address with which the system opens another application. Pages of gateways also name one in the way of the
 * browser, which the system does not know: "intent://pay#Intent;scheme=kakaotalk;end" or, with the scheme in its place,
 * "intent:kakaotalk://pay#Intent;package=com.kakao.talk;end".
 */
export function appAddressOf(address: string): string {
  const [place = '', facts = ''] = address.replace(/^intent:/, '').split('#Intent;');
  const scheme = facts.match(/(?:^|;)scheme=([^;=]+)/)?.[1];
  return scheme && place.startsWith('//') ? `${scheme}:${place}` : place;
}
