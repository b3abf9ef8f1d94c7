/*
 * Follows impression records through `ItemStore`: they are added when a product comes into view,
 * closed with `leftAt` when it goes out of view, and sent in a batch under an `impressionId` that
 * changes after each upload. Most tests set the times as small millisecond values, so that a
 * record can be recognized by its `loggedAt`.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../ItemStore';
import { UserStore } from '../UserStore';

const backend = testBackend();

const seen = (itemId: string, loggedAt: number, isFrom = 'list') => ({
  itemId,
  itemTitle: itemId,
  index: 0,
  isFrom,
  loggedAt: new Date(loggedAt),
});
const open = () =>
  ItemStore.impressionItems.filter(({ leftAt }) => !leftAt).map(({ loggedAt }) => +loggedAt);

// The store is shared by the tests, so records left by one would count towards the batch of the
// next.
beforeEach(() => ItemStore.setImpressionItems([]));

test('records the time at which a product goes out of view', () => {
  for (const loggedAt of [1, 2]) ItemStore.addImpressionItems(seen('apple', loggedAt));
  // Closes only the newest matching record, the one from 2. The second call finds that record
  // closed and stops, so the one from 1 stays open and the time 5 isn't overwritten.
  ItemStore.recordImpressionItemLingerTime('apple', 0, new Date(5));
  expect(open()).toEqual([1]);
  ItemStore.recordImpressionItemLingerTime('apple', 0, new Date(6));
  expect(open()).toEqual([1]);

  ItemStore.recordImpressionItemLingerTimeByIsFrom('list');
  expect(open()).toEqual([]);
  expect(ItemStore.impressionItems[1]?.leftAt).toEqual(new Date(5));

  // Gives the record on "Search" the time 3 and the one on "Home" the time 4, so only 4 is still
  // open after "Search" is closed.
  for (const [index, screenName] of ['Search', 'Home'].entries()) {
    UserStore.setCurrentScreenName(screenName);
    ItemStore.addImpressionItems(seen('apple', index + 3));
  }
  ItemStore.recordImpressionItemLingerTimeByScreen('Search');
  expect(open()).toEqual([4]);
});

test('reports the first missing field of a record', () => {
  // ID, title and `isFrom` are all empty here, but only `isFrom` is reported, because it is
  // checked first. The record is kept anyway.
  ItemStore.addImpressionItems({ ...seen('', 1), isFrom: '' });
  expect(ItemStore.debuggingAlertInfo).toEqual({
    isOn: true,
    alertMessage: 'Impression isFrom missing!!!!',
  });
  expect(ItemStore.impressionItems).toHaveLength(1);
});

test('an automatic upload leaves out products that are still visible', async () => {
  const upload = jest
    .spyOn(BackendApis, 'uploadUserImpressionItemsList')
    .mockResolvedValue(undefined);
  // Fills the batch to exactly 200 records and leaves the last two open. The size is checked
  // before a record is added, so only the 201st triggers the upload: 198 closed records are sent,
  // and two open ones stay with the new one.
  for (let index = 0; index < 200; index++) {
    ItemStore.addImpressionItems({ ...seen(`item${index}`, index), index });
    if (index < 198) ItemStore.recordImpressionItemLingerTime(`item${index}`, index, new Date());
  }
  expect(upload).not.toHaveBeenCalled();
  // Read before the upload, which replaces the ID in the store.
  const { impressionId } = ItemStore;
  ItemStore.addImpressionItems(seen('next', 200));
  expect(upload).toHaveBeenCalledTimes(1);
  expect(upload.mock.calls[0]?.[0]).toBe(impressionId);
  expect(upload.mock.calls[0]?.[1]).toHaveLength(198);
  expect(ItemStore.impressionItems.map(({ itemId }) => itemId)).toEqual([
    'item198',
    'item199',
    'next',
  ]);
  expect(ItemStore.impressionId).not.toBe(impressionId);
  upload.mockRestore();
});

test('uploads a record with the screen on which the product was seen', async () => {
  UserStore.setCurrentScreenName('Search');
  ItemStore.setJourneyBlock('homeBrowsing');
  ItemStore.addImpressionItems(seen('apple', 1));
  const { impressionId } = ItemStore;
  // The screen changes before the upload, yet the record must keep "Search", because the screen
  // name is copied when the record is added.
  UserStore.setCurrentScreenName('Home');
  ItemStore.uploadImpressionItems();

  expect(ItemStore.impressionItems).toEqual([]);
  expect(ItemStore.impressionId).not.toBe(impressionId);
  const [sent] = await backend.waitForRequests('/users/impressions');
  expect(sent!.body).toEqual({
    impressionId,
    impressionItems: [
      {
        ...seen('apple', 1),
        loggedAt: '1970-01-01T00:00:00.001Z',
        previousIsFrom: null,
        screenName: 'Search',
        journeyBlock: 'homeBrowsing',
      },
    ],
  });
});
