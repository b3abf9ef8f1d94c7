/*
 * Keeps the recent and popular queries of a search visit and changes the recent ones locally
 * before the backend confirms. `add` and `handleDelete` go through `updateQueries`, which records
 * each change in overrides shared by the whole module. `load` then applies these overrides to the
 * list it fetches.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import { retryOnce } from '../net/idempotencyKeys';
import { onlyTexts } from '../net/onlyRecords';
import { alert } from '../platform/dialogs';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { createLocalOverrides } from '../stores/sync/localOverrides';

/**
 * Outside the class, so that a change made through one `SearchHistory` also counts when another
 * one loads.
 */
const queryOverrides = createLocalOverrides<readonly string[]>();

export class SearchHistory {
  /** Newest first. */
  recentQueries: readonly string[] = [];
  popularQueries: readonly string[] = [];
  /** Whether the first load has finished, successfully or not. */
  isLoaded = false;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  async load() {
    // Emptied before the first request, so that the queries of a previous user don't stay on
    // screen during loading.
    this.recentQueries = [];
    const popular = onlyTexts(await BackendApis.getAssociatedSearchQuery());
    // An unusable answer keeps the popular queries already shown. Code after an `await` is outside
    // the MobX action, hence `runInAction`.
    if (popular) runInAction(() => (this.popularQueries = popular));
    // Taken just before the second request starts, so the wait for the popular queries doesn't
    // count.
    const requestedAt = performance.now();
    const recent = onlyTexts(await ifSameSession(BackendApis.getRecentQueries())) ?? [];
    runInAction(() => {
      this.recentQueries = queryOverrides.applyTo(recent, requestedAt);
      this.isLoaded = true;
    });
  }

  private updateQueries(queries: readonly string[], request?: Promise<unknown>) {
    // Must come before the assignment, because it needs the old list as well as the new one.
    queryOverrides.record(this.recentQueries, queries, request);
    this.recentQueries = queries;
  }

  /** Sends no request, because the backend adds each search to the history itself. */
  add(query: string) {
    // Moves a repeated query to the front instead of listing it twice: adding 'b' to ['a', 'b',
    // 'c'] gives ['b', 'a', 'c'].
    this.updateQueries([query, ...this.recentQueries.filter((each) => each !== query)]);
  }

  async handleDelete(type: 'deleteSelectedQuery' | 'deleteEntireQuery', query = '') {
    // Started but not awaited yet, so the list changes at once and the override is recorded
    // together with its request.
    const request = retryOnce(() => BackendApis.deleteSearchHistory(query, type));
    this.updateQueries(
      type === 'deleteEntireQuery' ? [] : this.recentQueries.filter((each) => each !== query),
      request,
    );
    const response = await request;
    if (response?.status !== 200) {
      alert('안내', '삭제하는 과정에 문제가 생겼습니다. 고객센터에 문의 해주세요');
    }
  }
}
