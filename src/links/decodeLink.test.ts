import { decodeLink } from './decodeLink';

const pairs = { shareType: 'itemShare', title: 'A&B #1 50% 세일?' };
const query = Object.entries(pairs)
  .map((pair) => pair.map(encodeURIComponent).join('='))
  .join('&');
const appLink = `zumivo://appLink/?${query}`;

test.each([
  ['its own scheme', appLink],
  ['a page of the web', `https://shop.example/?${query}`],
  ['a link encoded as a whole', encodeURIComponent(appLink)],
  ['a query encoded as a whole', `zumivo://appLink/?${encodeURIComponent(query)}`],
  [
    'an address that wraps it',
    `https://shop.example/app-url?appUrl=${encodeURIComponent(appLink)}`,
  ],
  [
    'the attribution service, which encodes once more',
    `https://link.example/a?pid=b&deep_link_value=${encodeURIComponent(`zumivo://appLink/?${encodeURIComponent(query)}`)}`,
  ],
  [
    'the attribution service on a phone that knows the application',
    `https://link.example/a?pid=b&af_dp=${encodeURIComponent(appLink)}`,
  ],
])('values arrive whole by %s', (_label, link) => {
  expect(decodeLink(link)).toEqual({
    text: expect.stringMatching(/\?shareType=itemShare&title=A&B #1 50% 세일\?$/),
    pairs,
  });
});

test.each([
  ['that nobody has encoded', '50% 할인', '50% 할인'],
  ['of which a part is encoded', '%EC%82%AC%EA%B3%BC 50% 할인', '사과 50% 할인'],
  ['whose end is cut off', '50%25 %ED%95%A0 %EC%9D', '50% 할 %EC%9D'],
])('a value %s says what can be read', (_label, written, title) => {
  expect(decodeLink(`zumivo://appLink/?title=${written}`)).toEqual({
    text: `zumivo://appLink/?title=${title}`,
    pairs: { title },
  });
});

test.each([
  '',
  null,
  undefined,
  7,
  { url: appLink },
  'zumivo://',
  'zumivo://pay%',
  'x'.repeat(5000),
])('there is nothing to read in %s', (link) => {
  expect(decodeLink(link)).toBeUndefined();
});
