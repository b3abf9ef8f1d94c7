import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { reportFailure } from '../../platform/crashReporter';
import { newId } from '../../platform/newId';
import type { ImpressionItem, SeenItem } from '../ImpressionItem';
import { UserStore } from '../UserStore';
import { itemState } from './itemState';

export function setDebuggingAlertInfo(isOn: boolean, alertMessage: string) {
  runInAction(() => {
    itemState.debuggingAlertInfo = { isOn, alertMessage };
  });
}

const required = { isFrom: 'isFrom', itemId: 'itemId', itemTitle: 'item title' } as const;

/** A record with a gap is sent all the same, but somebody has to hear of the list that makes it. */
function reportGap(record: SeenItem) {
  for (const [field, name] of Object.entries(required)) {
    if (record[field as keyof typeof required]) continue;
    const message = `Impression ${name} missing`;
    setDebuggingAlertInfo(true, `${message}!!!!`);
    reportFailure(new Error(message));
    return;
  }
}

/** Every change copies the batch: a buyer who scrolls and scrolls would pay for it more and more. */
const maxBatchSize = 200;

/** Adds a product that came into view to the batch. */
export function addImpressionItems(record: SeenItem) {
  reportGap(record);
  if (itemState.impressionItems.length >= maxBatchSize) sendClosedRecords();
  itemState.setImpressionItems([
    ...itemState.impressionItems,
    {
      ...record,
      previousIsFrom: itemState.previousIsFrom,
      screenName: UserStore.currentScreenName,
      journeyBlock: itemState.journeyBlock,
    },
  ]);
}

function close(matches: (item: ImpressionItem) => boolean, leftAt = new Date()) {
  itemState.setImpressionItems(
    itemState.impressionItems.map((item) => (matches(item) ? { ...item, leftAt } : item)),
  );
}

/** The product at this place of its list went out of view. */
export function recordImpressionItemLingerTime(itemId: string, index: number, leftAt: Date) {
  const isSame = (item: ImpressionItem) => item.itemId === itemId && item.index === index;
  const last = itemState.impressionItems.findLast(isSame);
  if (!last || last.leftAt) return;
  const loggedAtMs = new Date(last.loggedAt).getTime();
  close((item) => isSame(item) && new Date(item.loggedAt).getTime() === loggedAtMs, leftAt);
}

/** A list went out of view with all its products. */
export const recordImpressionItemLingerTimeByIsFrom = (label: string) =>
  close((item) => item.isFrom === label && !item.leftAt);

export const recordImpressionItemLingerTimeByScreen = (screenName: string) =>
  close((item) => item.screenName === screenName && !item.leftAt);

export const resetImpressionId = () => itemState.setImpressionId(newId());

/** Sends records and begins a new batch with those that are to stay. */
function sendRecords(records: ImpressionItem[], remaining: ImpressionItem[]) {
  if (!records.length) return;
  BackendApis.uploadUserImpressionItemsList(itemState.impressionId, records);
  itemState.setImpressionItems(remaining);
  resetImpressionId();
}

/** Sends the whole batch. Whoever calls it has closed the records of what is left behind. */
export const uploadImpressionItems = () => sendRecords(itemState.impressionItems, []);

/** What is in view stays: nobody knows yet for how long, and a press on it names the batch that it will be in. */
function sendClosedRecords() {
  const { impressionItems } = itemState;
  sendRecords(
    impressionItems.filter(({ leftAt }) => leftAt),
    impressionItems.filter(({ leftAt }) => !leftAt),
  );
}

/** A list came into view. */
export function addIsFromToFocusedIsFromList(key: string) {
  itemState.setFocusedIsFromList([...new Set([...itemState.focusedIsFromList, key])]);
}

export function removeIsFromFromFocusedIsFromList(key: string) {
  itemState.setFocusedIsFromList(itemState.focusedIsFromList.filter((each) => each !== key));
}
