import { AppConfig } from '../../config/AppConfig';
import { getSizeIndependentPictureKey } from '../../platform/getSizeIndependentPictureKey';
import { UserStore } from '../../stores/UserStore';
import { resize } from './resize';

const bucketName = 'zumivo-pictures';
const cover = (width: number, height = width) => ({ resize: { width, height, fit: 'cover' } });
const host = new URL(AppConfig.backendUrl).origin;

function requestOf(address: string) {
  const [endpoint, request = ''] = address.split('/resized/');
  expect([endpoint, request]).toEqual([host, expect.stringMatching(/^[\w+/]+=*$/)]);
  return Buffer.from(request, 'base64').toString();
}

test.each([
  {
    name: 'an image in its original size',
    address: 'pictures/a/b.png',
    size: [],
    request: { bucketName, key: 'a/b.png' },
  },
  {
    name: 'a square image',
    address: 'pictures/b.png',
    size: [360],
    request: { bucketName, key: 'b.png', edits: cover(360) },
  },
  {
    name: 'an image of a given width and height',
    address: 'pictures/b.png',
    size: [686.4, 240],
    request: { bucketName, key: 'b.png', edits: cover(686.4, 240) },
  },
  {
    name: 'an image with a storage URL',
    address: 'picture-storage/b.png',
    size: [],
    request: { bucketName, key: 'b.png' },
  },
  {
    name: 'an image with an encoded file name',
    address: 'pictures/%EC%8C%80+1%2B1%201.png',
    size: [],
    request: { bucketName, key: '쌀 1 1 1.png' },
  },
])('requests $name from the resizing service', ({ address, size, request }) => {
  expect(requestOf(resize(`${host}/${address}`, ...size))).toBe(JSON.stringify(request));
});

test.each([
  'https://elsewhere.example/a%20b.png',
  'StarFull',
  '',
  undefined,
  `${host}/pictures/`,
  `${host}/pictures/a%20dance.GIF?v=1`,
  `${host}/pictures/photo.heic`,
  `${host}/pictures/100%.png`,
])('does not change "%s"', (address) => {
  expect(resize(address, 360)).toBe(address);
});

test('uses HTTPS for images that are not hosted by the shop', () => {
  expect(resize('http://elsewhere.example/a.png', 360)).toBe('https://elsewhere.example/a.png');
});

test.each(['development-pictures', 'development-picture-storage'])(
  'does not resize images of the development environment: %s',
  (prefix) => {
    expect(resize(`${host}/${prefix}/a%20b.png`, 360)).toBe(`${host}/development-pictures/a b.png`);
  },
);

test.each([
  { name: 'WebP for users in group a', abRatio: [100], format: { toFormat: 'webp' } },
  { name: 'the original format for users in group b', abRatio: [0, 100], format: {} },
])('requests $name', ({ abRatio, format }) => {
  UserStore.setUserInfo({ ...UserStore.userInfo, _id: '5f0c6f2b8a1d4e0017a3b9c1' });
  UserStore.setToggles([{ key: 'other' }, { imageResizeWebp: true, abRatio }]);
  const edits = { ...cover(360), ...format };
  const request = requestOf(resize(`${host}/pictures/b.png`, 360));
  expect(JSON.parse(request)).toEqual({ bucketName, key: 'b.png', edits });
});

test('getSizeIndependentPictureKey returns the same key for all sizes of an image', () => {
  const keyOf = (file: string, width?: number) =>
    getSizeIndependentPictureKey(resize(`${host}/pictures/${file}`, width));
  expect(keyOf('%EC%8C%80.png', 1380)).toBe(keyOf('%EC%8C%80.png', 360));
  expect(keyOf('%EC%8C%80.png')).not.toBe(keyOf('b.png'));
});
