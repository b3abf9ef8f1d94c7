/*
 * Runs the cancellation of a harvest against a test backend and checks which crop the user's farm
 * holds in the end. Each case harvests the crop, which empties the farm, and then sends the claim
 * together with the effects from `getCancellationEffects`. If the seller has to approve first, the
 * effects wait in `pendingSellerApprovals` until `settle` finds the order canceled. Counting the
 * requests at the end shows that no effect was applied twice.
 */
import { waitFor } from '@testing-library/react-native';
import { products } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { signInForTest } from '../../stores/signInForTest';
import { applyHarvestEffects } from '../finish/applyHarvestEffects';
import { getCancellationEffects, pendingSellerApprovals } from './applyCancellationEffects';
import { sendClaim } from './pendingClaims';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
// Makes waiting times end at once, so that repeated attempts don't slow the test down.
jest.mock('../../platform/pause', () => ({ pause: async () => {} }));
const backend = testBackend();

/** This order is both a harvest and a sample trial, so that one test covers both. */
const _id = 'harvest';
const itemInfo = {
  itemId: products.find(({ isGrovioItem }) => isGrovioItem)!._id,
  itemTitle: '햇감자',
  enteringComponent: 'Grovio_Harvest',
  characteristicItem: { isGrovioItem: true, isSampleExperienceItem: true },
};
const crop = { _id: 'game', itemType: 'potato', createdAt: '2026-01-01' };

// A row holds the label, the circumstances, and the id of the crop expected on the farm, which
// defaults to the harvested one, 'game'.
test.each<[string, { isPacked?: true; hasNewCrop?: true; isLagging?: true }, string?]>([
  ['returns to the game at once', {}],
  [
    "returns to the game even if the backend doesn't know the harvest at first",
    { isLagging: true },
  ],
  ['returns to the game after the seller has approved', { isPacked: true }],
  ["can't return if a new crop is growing, and a dialog says so", { hasNewCrop: true }, 'next'],
])(
  'the crop of a canceled harvest %s',
  async (_label, { isPacked, hasNewCrop, isLagging }, expectedFarmId = 'game') => {
    const payedAt = new Date().toISOString();
    // A download time marks the order as packed, so its cancellation needs the seller's approval.
    const excelDownloadedAt = isPacked && payedAt;
    const member = { phoneNumber: '01099990000' };
    await signInForTest(backend, {
      ...member,
      farm: crop,
      growth: 100,
      orders: [{ _id, status: 'pre-shipping', payedAt, excelDownloadedAt, itemInfo }],
    });
    // Reads the farm from the backend, so the checks don't depend on what the app has stored.
    const fetchFarmId = async () => (await backend.simulate('user', member)).user.farm?._id;
    await OrderStore.loadUserOrdersList();
    const [order] = OrderStore.loadedUserOrdersList as [Order];
    await applyHarvestEffects(order);
    // The farm has to be empty at this point, or finding 'game' there later would prove nothing.
    expect(await fetchFarmId()).toBeUndefined();
    if (hasNewCrop) await backend.simulate('user', { ...member, farm: { ...crop, _id: 'next' } });
    const latestGamePath = '/games/general/get-specific-info-from-latests';
    // Answers only the first request with the crop as it was before the harvest. Later requests
    // get the backend's real data.
    const staleGame = { path: latestGamePath, body: { data: crop }, times: 1 };
    if (isLagging) await backend.callLocalApi('rules', staleGame);

    const status = 'canceled-pre-shipping';
    await sendClaim({
      orderId: _id,
      title: '햇감자',
      info: {},
      status,
      ...getCancellationEffects(order),
    });
    if (isPacked) {
      // The seller hasn't decided yet, so this round must leave the farm empty. Only the round
      // after `move-order` may return the crop.
      await pendingSellerApprovals.settle();
      expect(await fetchFarmId()).toBeUndefined();
      await backend.simulate('move-order', { orderId: _id, status });
      await pendingSellerApprovals.settle();
    }
    await waitFor(async () => expect(await fetchFarmId()).toBe(expectedFarmId));
    await backend.waitForRequests(latestGamePath);
    await waitFor(() => expect(jest.mocked(alert)).toHaveBeenCalledTimes(hasNewCrop ? 1 : 0));
    // Settles again, to check that no request is sent twice.
    await pendingSellerApprovals.settle();
    const countRequests = async (path: string) => (await backend.requests(path)).length;
    // With a new crop on the farm, the return isn't even requested. The sample trial is canceled
    // once in every case.
    expect(await countRequests('/games/admin/re-harvest')).toBe(hasNewCrop ? 0 : 1);
    expect(await countRequests('/orders/sample-experience-cancel')).toBe(1);
  },
);
