import { AppConfig } from '../config/AppConfig';
import { withSessionToken } from './withSessionToken';

beforeAll(() => {
  AppConfig.allowedPageOrigins = ['https://event.example'];
});

test.each([
  ['a page of ours', 'https://event.example/a', 'https://event.example/a?token=new'],
  [
    'an older session',
    'https://event.example/a/?token=old&randomString=x#push.',
    'https://event.example/a/?token=new&randomString=x',
  ],
  [
    'the present session',
    'https://event.example/?token=new&name=%20',
    'https://event.example/?token=new&name=%20',
  ],
  ['a foreign page', 'https://elsewhere.example/?token=old&a=1', 'https://elsewhere.example/?a=1'],
  ['no address', 'nowhere', 'nowhere'],
])('%s', (_label, address, expected) => {
  expect(withSessionToken(address, 'new')).toBe(expected);
});
