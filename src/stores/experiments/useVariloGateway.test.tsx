import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import { type PropsWithChildren, Suspense } from 'react';
import { testBackend } from '../../../backend/startTestBackend';
import { queryClient } from '../queryClient';
import { UserStore } from '../UserStore';
import { prefetchVariloGateway, useVariloGateway } from './useVariloGateway';

const backend = testBackend();
beforeEach(() => UserStore.setUserId('665f1c2ab3d4e5f601234567'));

const Frame = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>
    <Suspense>{children}</Suspense>
  </QueryClientProvider>
);

test('features that are asked for together get their own answers, whichever comes first', async () => {
  await backend.simulate('flags', { flags: { vimza: true } });
  await backend.callLocalApi('rules', { path: '/varilo/*', times: 1, hold: true });
  const prefetches = [prefetchVariloGateway('time-deal-v2'), prefetchVariloGateway('vimza')];
  // One of them is held, and the other doesn't wait for it.
  await Promise.race(prefetches);
  await backend.clearRules();
  expect(await Promise.all(prefetches)).toEqual([false, true]);
  const requests = await backend.callLocalApi('requests');
  expect(requests.map((request: { query: object }) => request.query)).toEqual([
    { feature_keys: 'time-deal-v2' },
    { feature_keys: 'vimza' },
  ]);
});

test.each([
  ['the text "true" is on', { body: { features: [{ value: 'true' }] } }, true],
  ['capitals are off', { body: { features: [{ value: 'TRUE' }] } }, false],
  ['true itself is off', { body: { features: [{ value: true }, { value: 'true' }] } }, false],
  ['no list is off', { body: { features: null } }, false],
  ['a failure is off', { drop: true }, false],
])('%s', async (_label, rule, isOn) => {
  await backend.callLocalApi('rules', { path: '/varilo/*', times: 1, ...rule });
  const { result } = renderHook(() => useVariloGateway('home-webview'), { wrapper: Frame });
  await waitFor(() => expect(result.current?.data).toBe(isOn));
});
