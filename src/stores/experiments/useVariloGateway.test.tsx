import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import { type PropsWithChildren, Suspense } from 'react';
import { testBackend } from '../../../backend/startTestBackend';
import { queryClient } from '../queryClient';
import { UserStore } from '../UserStore';
import { prefetchVariloGateway, useVariloGateway } from './useVariloGateway';

const backend = testBackend();
// Without a user ID, the gateway client returns an empty list before it sends anything, so the
// rules would have no effect.
beforeEach(() => UserStore.setUserId('665f1c2ab3d4e5f601234567'));

const Frame = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>
    <Suspense>{children}</Suspense>
  </QueryClientProvider>
);

test("features requested at the same time get their own values and don't wait for each other", async () => {
  await backend.simulate('flags', { flags: { vimza: true } });
  await backend.callLocalApi('rules', { path: '/varilo/*', times: 1, hold: true });
  const prefetches = [prefetchVariloGateway('time-deal-v2'), prefetchVariloGateway('vimza')];
  // The backend delays only the first response.
  await Promise.race(prefetches);
  await backend.clearRules();
  // The results follow the order of `prefetches`, not the order of arrival. Only `vimza` was
  // simulated as on.
  expect(await Promise.all(prefetches)).toEqual([false, true]);
  const requests = await backend.callLocalApi('requests');
  expect(requests.map((request: { query: object }) => request.query)).toEqual([
    { feature_keys: 'time-deal-v2' },
    { feature_keys: 'vimza' },
  ]);
});

// Only the first list entry is read, and it must equal the text "true". That is why `true`
// followed by "true" is still off.
test.each([
  ['on for the text "true"', { body: { features: [{ value: 'true' }] } }, true],
  ['off for any other text, such as "TRUE"', { body: { features: [{ value: 'TRUE' }] } }, false],
  [
    'off for the boolean `true`',
    { body: { features: [{ value: true }, { value: 'true' }] } },
    false,
  ],
  ['off if the response contains no list', { body: { features: null } }, false],
  ['off after a failed request', { drop: true }, false],
])('a feature is %s', async (_label, rule, isOn) => {
  await backend.callLocalApi('rules', { path: '/varilo/*', times: 1, ...rule });
  const { result } = renderHook(() => useVariloGateway('home-webview'), { wrapper: Frame });
  await waitFor(() => expect(result.current?.data).toBe(isOn));
});
