import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { loadQuery, type PreloadedQuery } from 'react-relay';
import type { GraphQLTaggedNode } from 'relay-runtime';
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { onlyTexts } from '../net/onlyRecords';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { newId } from '../platform/newId';
import type { SearchScreenQuery } from './__generated__/SearchScreenQuery.graphql';
import type { QueryType } from './QueryType';
import { SearchHistory } from './SearchHistory';
import { SearchSuggestionStore } from './SearchSuggestionStore';

export type PreloadedSearch = PreloadedQuery<SearchScreenQuery>;

export type SearchMetaData = NonNullable<SearchScreenQuery['response']['legacySearch']>['metaData'];

interface ShownResult {
  queryKey: string;
  isEmpty: boolean;
  /** The related queries came later than the products, and none may push those away. */
  reservesRelatedSpace: boolean;
  /** Both are there when the server searched a corrected query instead of the typed one. */
  refinedQuery?: string | null;
  typedQuery?: string | null;
}

interface Options {
  /** The search document of the screen's variant. */
  searchQuery: GraphQLTaggedNode;
  isFrom: string;
  /** Called once for every search whose result is shown. */
  onSearched?: () => void;
}

/**
 * One visit of the search screen: what is typed, searched and found. It is a store, not component state, so that a
 * letter typed draws the box and the suggestions again and leaves the lists below alone.
 */
export class SearchVisit {
  /** The text in the box. */
  query = '';
  /** Counts the texts that something else than typing put into the box. */
  fillCount = 0;
  autocompleteActive = false;
  /** The latest search. It keeps its own text, whatever happens to the box meanwhile. */
  search: PreloadedSearch | null = null;
  isSearching = false;
  hasFailed = false;
  result: ShownResult | null = null;
  /** What was searched in this visit, newest first. */
  sessionQueries: readonly string[] = [];
  private relatedQueries: Record<string, readonly string[]> = {};

  readonly suggestions = new SearchSuggestionStore();
  readonly history = new SearchHistory();

  constructor(private readonly options: Options) {
    makeAutoObservable<this, 'options'>(
      this,
      { search: observableRef, options: false, suggestions: false, history: false },
      { autoBind: true },
    );
  }

  /** Queries related to the search whose result is shown. Nothing until they are known. */
  get associatedQueries(): readonly string[] | undefined {
    return this.relatedQueries[this.result?.queryKey ?? ''];
  }

  type(text: string) {
    this.query = text;
    this.suggestions.updateText(text);
  }

  focus() {
    this.autocompleteActive = true;
  }

  /** An empty text starts nothing. Every other one is asked of the server, also when it was searched before. */
  onPressSearch(query: string, queryType: QueryType) {
    this.autocompleteActive = false;
    this.isSearching = query !== '';
    if (query !== this.query) {
      this.fillCount++;
      this.type(query);
    }
    if (!query) return;
    const queryKey = newId();
    this.search?.dispose();
    this.search = loadQuery<SearchScreenQuery>(getRelayEnvironment(), this.options.searchQuery, {
      searchId: null,
      codePushVersion: AppConfig.codePushVersion,
      isFrom: this.options.isFrom,
      queryType,
      query,
      queryKey,
      sortingType: null,
      filterTypes: null,
    });
    this.loadRelatedQueries(queryKey, query);
  }

  onComplete({ variables }: PreloadedSearch, isEmpty: boolean, metaData: SearchMetaData) {
    const { query, queryKey } = variables;
    this.isSearching = false;
    this.hasFailed = false;
    this.result = {
      queryKey,
      isEmpty,
      reservesRelatedSpace: !this.relatedQueries[queryKey],
      ...(metaData?.fixTypo && {
        refinedQuery: metaData.refined_query,
        typedQuery: metaData.original_query,
      }),
    };
    // Blanks would make a chip without a word.
    if (query.trim() && !this.sessionQueries.includes(query)) {
      this.sessionQueries = [query, ...this.sessionQueries];
      this.history.add(query);
    }
    this.options.onSearched?.();
  }

  /** What the user deletes is gone from this visit, too. */
  handleDelete(...[type, query = '']: Parameters<SearchHistory['handleDelete']>) {
    this.sessionQueries =
      type === 'deleteEntireQuery' ? [] : this.sessionQueries.filter((each) => each !== query);
    return this.history.handleDelete(type, query);
  }

  onFailure() {
    this.isSearching = false;
    this.hasFailed = true;
    this.result = null;
  }

  /** Empties the box and leaves the result. A search that still runs goes on. */
  clear() {
    this.type('');
    this.result = null;
    this.hasFailed = false;
  }

  /** One step back, from a result to the landing page. False when there is none. */
  goBack() {
    if (!this.result && !this.hasFailed) return false;
    this.clear();
    this.isSearching = false;
    return true;
  }

  close() {
    this.suggestions.clear();
    this.search?.dispose();
  }

  private async loadRelatedQueries(queryKey: string, query: string) {
    const related = onlyTexts(await BackendApis.getAssociatedSearchQuery(query));
    // Kept under their search: a quick result does not lose them, and a later one does not show them.
    runInAction(() => (this.relatedQueries[queryKey] = related ?? []));
  }
}
