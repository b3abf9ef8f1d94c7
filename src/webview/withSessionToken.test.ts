import { AppConfig } from '../config/AppConfig';
import { withSessionToken } from './withSessionToken';

beforeAll(() => {
  AppConfig.allowedPageOrigins = ['https://event.example'];
});

test.each([
  [
    'adds the token to the URL of our own page',
    'https://event.example/a',
    'https://event.example/a?token=new',
  ],
  [
    'replaces the token of a previous session',
    'https://event.example/a/?token=old&randomString=x#push.',
    'https://event.example/a/?token=new&randomString=x',
  ],
  [
    "doesn't change a URL with the current token",
    'https://event.example/?token=new&name=%20',
    'https://event.example/?token=new&name=%20',
  ],
  [
    'removes the token from the URL of a foreign page',
    'https://elsewhere.example/?token=old&a=1',
    'https://elsewhere.example/?a=1',
  ],
  ["doesn't change an invalid URL", 'nowhere', 'nowhere'],
])('%s', (_label, address, expected) => {
  expect(withSessionToken(address, 'new')).toBe(expected);
});
