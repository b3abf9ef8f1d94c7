import { decodeLink } from './decodeLink';

const pairs = { shareType: 'itemShare', title: 'A&B #1 50% 세일?' };
const query = Object.entries(pairs)
  .map((pair) => pair.map(encodeURIComponent).join('='))
  .join('&');
const appLink = `zumivo://appLink/?${query}`;

test.each([
  ['a link with the scheme of the app', appLink],
  ['the URL of a web page', `https://shop.example/?${query}`],
  ['a link encoded as a whole', encodeURIComponent(appLink)],
  ['a link whose query is encoded as a whole', `zumivo://appLink/?${encodeURIComponent(query)}`],
  [
    'a URL that wraps the link',
    `https://shop.example/app-url?appUrl=${encodeURIComponent(appLink)}`,
  ],
  [
    'a link of the attribution service, which is encoded twice',
    `https://link.example/a?pid=b&deep_link_value=${encodeURIComponent(`zumivo://appLink/?${encodeURIComponent(query)}`)}`,
  ],
  [
    'a link of the attribution service that only has af_dp',
    `https://link.example/a?pid=b&af_dp=${encodeURIComponent(appLink)}`,
  ],
])('keeps special characters in %s', (_label, link) => {
  expect(decodeLink(link)).toEqual({
    text: expect.stringMatching(/\?shareType=itemShare&title=A&B #1 50% 세일\?$/),
    pairs,
  });
});

test.each([
  ['an unencoded value', '50% 할인', '50% 할인'],
  ['a partly encoded value', '%EC%82%AC%EA%B3%BC 50% 할인', '사과 50% 할인'],
  ['a truncated value', '50%25 %ED%95%A0 %EC%9D', '50% 할 %EC%9D'],
])('decodes %s as far as possible', (_label, written, title) => {
  expect(decodeLink(`zumivo://appLink/?title=${written}`)).toEqual({
    text: `zumivo://appLink/?title=${title}`,
    pairs: { title },
  });
});

test.each([
  ['an empty text', ''],
  ['null', null],
  ['undefined', undefined],
  ['a number', 7],
  ['an object', { url: appLink }],
  ['a link without params', 'zumivo://'],
  ['a link with an incomplete code', 'zumivo://pay%'],
  ['a very long text without params', 'x'.repeat(5000)],
])('returns undefined for %s', (_label, link) => {
  expect(decodeLink(link)).toBeUndefined();
});
