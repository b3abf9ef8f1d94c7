/*
 * Feeds the parser one value per row, in JSON, as a record or in the map format, and compares the
 * fields that come back. Several rows fix what happens to odd or malformed text, so a change to
 * the splitting rules shows up here.
 */
import { parseBrandWeekMetaInfo } from './parseBrandWeekMetaInfo';

// In the row without a closing bracket, the parser still cuts off the last character, here the
// `1`, which leaves `anchor` empty. In the row with a space in a key, the first key is read as `my
// anchor` and dropped as unknown.
test.each<[string, unknown, object]>([
  ['an empty string', '', {}],
  ['an empty map', 'map[]', {}],
  ['a JSON object', '{"anchor":"top","other":1}', { anchor: 'top' }],
  ['a JSON number', '7', {}],
  ['JSON null', 'null', {}],
  ['a record', { anchor: 'top' }, { anchor: 'top' }],
  ['a map after a space', ' map[anchor:x]', {}],
  [
    'colors and a list',
    'map[brandColor:map[primary:#536B22 secondary:#334A05] dealTypes:[a b c]]',
    { brandColor: { primary: '#536B22', secondary: '#334A05' }, dealTypes: ['a', 'b', 'c'] },
  ],
  [
    'colons in a value',
    'map[anchor:section:2 posterUrl:x]',
    { anchor: 'section:2', posterUrl: 'x' },
  ],
  [
    'spaces in a value',
    'map[anchor:hello world posterUrl:2]',
    { anchor: 'hello world', posterUrl: '2' },
  ],
  ['an empty value', 'map[anchor: posterUrl:2]', { anchor: '', posterUrl: '2' }],
  ['a space before a colon', 'map[anchor:x :y]', { anchor: 'x :y' }],
  ['two spaces', 'map[anchor:x  posterUrl:y]', { anchor: 'x', posterUrl: 'y' }],
  ['a space in a key', 'map[my anchor:1 anchor:2]', { anchor: '2' }],
  ['a map without a closing bracket', 'map[anchor:1', { anchor: '' }],
  [
    'a list of maps',
    'map[dealTypes:[map[k:[p q]] stray map[y:2]]]',
    { dealTypes: [{ k: ['p', 'q'] }, { y: '2' }] },
  ],
])('parses metadata of the brand week with %s', (_, value, expected) => {
  // `toEqual` treats undefined fields as absent, so `{}` matches a result in which none of the
  // four fields is set.
  expect(parseBrandWeekMetaInfo(value)).toEqual(expected);
});
