/*
 * Turns typed text into suggestions. `updateText` waits for a pause, then `load` asks the backend
 * and keeps only the answer to the newest request. Empty text clears the list at once.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';

export interface AutocompleteRow {
  name: string;
  /** "history" means a query from the user's search history. */
  type: string;
}

const debounceMs = 250;

export class SearchSuggestionStore {
  /** A response without suggestions doesn't clear the previous suggestions. */
  autocompleteRows: readonly AutocompleteRow[] = [];
  private timer?: ReturnType<typeof setTimeout>;
  /**
   * Goes up when a request starts, not on each keystroke, so an earlier answer can still appear
   * during the pause.
   */
  private latestRequest = 0;

  constructor() {
    makeAutoObservable<this, 'timer' | 'latestRequest'>(this, {
      timer: false,
      latestRequest: false,
    });
  }

  updateText(text: string) {
    clearTimeout(this.timer);
    if (text) this.timer = setTimeout(() => this.load(text), debounceMs);
    else this.clear();
  }

  remove(name: string) {
    this.autocompleteRows = this.autocompleteRows.filter((row) => row.name !== name);
  }

  clear() {
    clearTimeout(this.timer);
    // Makes an answer that is still on its way outdated, so it can't refill the list.
    this.latestRequest++;
    this.autocompleteRows = [];
  }

  private async load(text: string) {
    const request = ++this.latestRequest;
    const rows = onlyRecords(await BackendApis.getAutocompleteQuery(text), 'name') ?? [];
    if (request === this.latestRequest && rows.length) {
      runInAction(() => (this.autocompleteRows = rows));
    }
  }
}
