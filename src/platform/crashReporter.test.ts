import * as Sentry from '@sentry/react-native';
import { startCrashReporter } from './crashReporter';

test('removes URL queries from reports, because they can identify the user', () => {
  startCrashReporter('');
  const { beforeBreadcrumb, beforeSendSpan } = jest.mocked(Sentry.init).mock.calls[0]![0];
  const url = 'https://backend.example/users/left-users?phoneNumber=01011112222';
  const breadcrumb = { category: 'xhr', data: { method: 'GET', url, status_code: 200 } };
  const span = {
    description: `GET ${url}`,
    data: { 'http.url': url, 'http.query': '?phoneNumber=01011112222' },
  };

  expect(beforeBreadcrumb!(breadcrumb)).toEqual({
    category: 'xhr',
    data: { method: 'GET', url: 'https://backend.example/users/left-users', status_code: 200 },
  });
  expect(JSON.stringify(beforeSendSpan!(span as never))).not.toContain('0101111');
});
