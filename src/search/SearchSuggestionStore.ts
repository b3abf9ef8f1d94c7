import { makeAutoObservable, runInAction } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';

export interface AutocompleteRow {
  name: string;
  /** "history" marks a query of the user's own. */
  type: string;
}

/** How long the text has to rest before the server is asked, in milliseconds. */
const debounceMs = 250;

/** What the server suggests for the text in the box. */
export class SearchSuggestionStore {
  /** The last ones that there were: a text without any leaves them. */
  autocompleteRows: readonly AutocompleteRow[] = [];
  private timer?: ReturnType<typeof setTimeout>;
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
    this.latestRequest++;
    this.autocompleteRows = [];
  }

  private async load(text: string) {
    const request = ++this.latestRequest;
    const rows = onlyRecords(await BackendApis.getAutocompleteQuery(text), 'name') ?? [];
    // On a slow network the answer for an earlier text may come last.
    if (request === this.latestRequest && rows.length) {
      runInAction(() => (this.autocompleteRows = rows));
    }
  }
}
