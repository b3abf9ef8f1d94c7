import { appAddressOf } from './appAddressOf';

test.each([
  ['kakaotalk://pay?x=1', 'kakaotalk://pay?x=1'],
  ['intent://pay?x=1#Intent;scheme=kakaotalk;package=com.kakao.talk;end', 'kakaotalk://pay?x=1'],
  ['intent:cardapp://pay?x=1#Intent;package=com.card.app;end;', 'cardapp://pay?x=1'],
  ['intent:cardapp://pay?x=1#Intent;scheme=cardapp;end', 'cardapp://pay?x=1'],
])('%s opens %s', (asked, opened) => {
  expect(appAddressOf(asked)).toBe(opened);
});
