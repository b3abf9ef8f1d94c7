import * as links from '../../platform/links';
import { handleScheme } from './handleScheme';

test.each([
  ['loads a web page', 'https://farm.example/#a', true, undefined],
  ['opens KakaoTalk', 'kakaolink://send?x=1', false, 'kakaolink://send?x=1'],
  [
    'opens KakaoTalk for a URL with the prefix "intent:"',
    'intent:kakaolink://send?x=1',
    false,
    'kakaolink://send?x=1',
  ],
  ['ignores other "intent:" URLs', 'intent://other#Intent;scheme=evil;end', false, undefined],
])('%s', (_label, requested, loads, openedUrl) => {
  const open = jest.spyOn(links, 'openOutside').mockResolvedValue();
  open.mockClear();
  expect(handleScheme(requested)).toBe(loads);
  expect(open.mock.calls).toEqual(openedUrl ? [[openedUrl]] : []);
});
