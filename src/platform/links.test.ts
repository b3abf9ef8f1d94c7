import * as Linking from 'expo-linking';
import { openOutside } from './links';

jest.mock('expo-linking', () => ({ openURL: jest.fn() }));

const page = 'https://pay.example/step?a=1;b';
const fallbackExtra = `S.browser_fallback_url=${encodeURIComponent(page)}`;
const inStore = 'https://play.google.com/store/apps/details?id=com.card';

test.each([
  ['kakaotalk://pay?x=1', 'kakaotalk://pay?x=1', undefined],
  ['intent://pay?x=1#Intent;scheme=kakaotalk;end', 'kakaotalk://pay?x=1', undefined],
  ['intent:card://pay?x=1#Intent;scheme=card;end', 'card://pay?x=1', undefined],
  ['intent:card://pay#Intent;package=com.card;end;', 'card://pay', 'market://details?id=com.card'],
  [`intent://pay#Intent;scheme=card;package=com.card;${fallbackExtra};end`, 'card://pay', page],
  [`intent://pay#Intent;scheme=card;S.browser_fallback_url=${inStore};end`, 'card://pay', inStore],
  [
    'intent://pay#Intent;scheme=card;package=com.card;S.browser_fallback_url=javascript:alert();end',
    'card://pay',
    'market://details?id=com.card',
  ],
])(
  "the URL %s opens %s (fallback if the app isn't installed: %s)",
  async (url, application, fallback) => {
    const open = jest.mocked(Linking.openURL).mockReset().mockResolvedValue(true);
    await openOutside(url);
    open.mockRejectedValueOnce(new Error('not installed'));
    const second = openOutside(url);
    if (fallback) await second;
    else await expect(second).rejects.toThrow('not installed');
    expect(open.mock.calls.flat()).toEqual([application, application, fallback].filter(Boolean));
  },
);
