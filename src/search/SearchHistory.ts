import { makeAutoObservable, runInAction } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import { onlyTexts } from '../net/onlyRecords';
import { alert } from '../platform/dialogs';
import { forThisSession } from '../stores/forThisSession';

/** The queries that the user searched before and those that the shop recommends. Only the server keeps them. */
export class SearchHistory {
  /** Newest first. */
  recentQueries: readonly string[] = [];
  popularQueries: readonly string[] = [];
  /** Both are known, or could not be had. */
  isLoaded = false;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  async load() {
    this.recentQueries = [];
    const popular = onlyTexts(await BackendApis.getAssociatedSearchQuery());
    if (popular) runInAction(() => (this.popularQueries = popular));
    const recent = onlyTexts(await forThisSession(BackendApis.getRecentQueries()));
    runInAction(() => {
      // A search may have been quicker than this answer.
      this.recentQueries = [...new Set([...this.recentQueries, ...(recent ?? [])])];
      this.isLoaded = true;
    });
  }

  /** The server learns of a search from the search itself. */
  add(query: string) {
    this.recentQueries = [query, ...this.recentQueries.filter((each) => each !== query)];
  }

  async handleDelete(type: 'deleteSelectedQuery' | 'deleteEntireQuery', query = '') {
    this.recentQueries =
      type === 'deleteEntireQuery' ? [] : this.recentQueries.filter((each) => each !== query);
    const answer = await BackendApis.deleteSearchHistory(query, type);
    if (answer?.status !== 200) {
      alert('안내', '삭제하는 과정에 문제가 생겼습니다. 고객센터에 문의 해주세요');
    }
  }
}
