/*
 * Checks that a healthy answer outweighs a 503 to a request that was sent earlier, but not one
 * that was sent later.
 */
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { ModalStore } from '../stores/ModalStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { fetchHealth } from './fetchHealth';

const backend = testBackend();

test("a stale 503 response doesn't show the maintenance page", async () => {
  setUpRequestSession();
  const body = { mode: 'maintenance', html: '점검 중' };
  // The delay lets the health check, though sent second, finish before this refusal arrives.
  await backend.callLocalApi('rules', { path: '/users/faqs', status: 503, body, delayMs: 300 });
  const refusedLate = BackendApis.getFAQs();
  await fetchHealth();
  await refusedLate;
  expect(ModalStore.maintenanceMode.visible).toBe(false);
  // Sent after the health check, so its 503 is news and does open the maintenance page.
  await BackendApis.getFAQs();
  expect(ModalStore.maintenanceMode.visible).toBe(true);
});
