import { toHttps } from './toHttps';

test.each([
  ['http://k.example.net/dn/face.jpg?size=1', 'https://k.example.net/dn/face.jpg?size=1'],
  ['http://localhost:8080/pictures/a.png', 'http://localhost:8080/pictures/a.png'],
  ['file:///data/photo.jpg', 'file:///data/photo.jpg'],
])('%s is loaded from %s', (address, expected) => expect(toHttps(address)).toBe(expected));
