import { AppConfig } from '../config/AppConfig';
import { AuthStore } from '../stores/AuthStore';
import { buildEventPageUrl } from './buildEventPageUrl';

beforeEach(() => {
  AuthStore.setToken('a+b');
  AppConfig.allowedPageOrigins = ['https://event.example'];
});

test('adds the session token to the URL of our own page', () => {
  const build = () =>
    buildEventPageUrl('https://event.example/check-in', { name: '김 & 이', id: undefined });
  expect(build()).toMatch(
    /^https:\/\/event\.example\/check-in\/\?token=a%2Bb&name=%EA%B9%80%20%26%20%EC%9D%B4&randomString=[0-9a-z]{1,8}$/,
  );
  expect(build()).not.toBe(build());
});

test.each([
  'https://event.example.org',
  'https://event.example@elsewhere.org',
  'http://event.example',
  'https://event.example:8443',
  'event.example',
  '',
])('"%s" doesn\'t get the session token', (address) => {
  expect(buildEventPageUrl(address)).toMatch(/^[^?]*\/\?randomString=[0-9a-z]+$/);
});
