import * as links from '../../platform/links';
import { handleScheme } from './handleScheme';

test.each([
  ['https://farm.example/#a', true, undefined],
  ['kakaolink://send?x=1', false, 'kakaolink://send?x=1'],
  ['intent:kakaolink://send?x=1', false, 'kakaolink://send?x=1'],
  ['intent://other#Intent;scheme=evil;end', false, undefined],
])('handles %s', (requested, loads, openedUrl) => {
  const open = jest.spyOn(links, 'openOutside').mockResolvedValue();
  open.mockClear();
  expect(handleScheme(requested)).toBe(loads);
  expect(open.mock.calls).toEqual(openedUrl ? [[openedUrl]] : []);
});
