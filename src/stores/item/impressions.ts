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

/** Reports the first missing field as a bug. The record is still uploaded. */
function reportGap(record: SeenItem) {
  for (const [field, name] of Object.entries(required)) {
    if (record[field as keyof typeof required]) continue;
    const message = `Impression ${name} missing`;
    setDebuggingAlertInfo(true, `${message}!!!!`);
    reportFailure(new Error(message));
    return;
  }
}

/** Every change copies the whole batch, so a large batch would slow down scrolling. */
const maxBatchSize = 200;

/** Records that a product is visible. */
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

/** Records that a product is no longer visible. */
export function recordImpressionItemLingerTime(itemId: string, index: number, leftAt: Date) {
  const isSame = (item: ImpressionItem) => item.itemId === itemId && item.index === index;
  const last = itemState.impressionItems.findLast(isSame);
  if (!last || last.leftAt) return;
  const loggedAtMs = new Date(last.loggedAt).getTime();
  close((item) => isSame(item) && new Date(item.loggedAt).getTime() === loggedAtMs, leftAt);
}

/** Records that a whole list is no longer visible. */
export const recordImpressionItemLingerTimeByIsFrom = (label: string) =>
  close((item) => item.isFrom === label && !item.leftAt);

export const recordImpressionItemLingerTimeByScreen = (screenName: string) =>
  close((item) => item.screenName === screenName && !item.leftAt);

export const resetImpressionId = () => itemState.setImpressionId(newId());

function sendRecords(records: ImpressionItem[], remaining: ImpressionItem[]) {
  if (!records.length) return;
  BackendApis.uploadUserImpressionItemsList(itemState.impressionId, records);
  itemState.setImpressionItems(remaining);
  resetImpressionId();
}

/**
 * Before you call this function, set `leftAt` in the records of visible products. Otherwise, their viewing time is
 * lost.
 */
export const uploadImpressionItems = () => sendRecords(itemState.impressionItems, []);

/** Keeps the records of visible products, because their viewing time isn't known yet. */
function sendClosedRecords() {
  const { impressionItems } = itemState;
  sendRecords(
    impressionItems.filter(({ leftAt }) => leftAt),
    impressionItems.filter(({ leftAt }) => !leftAt),
  );
}

/** Records that a list is visible. */
export function addIsFromToFocusedIsFromList(key: string) {
  itemState.setFocusedIsFromList([...new Set([...itemState.focusedIsFromList, key])]);
}

export function removeIsFromFromFocusedIsFromList(key: string) {
  itemState.setFocusedIsFromList(itemState.focusedIsFromList.filter((each) => each !== key));
}
