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
  /** Reserves space for related queries that haven't loaded yet, so that the products don't move later. */
  reservesRelatedSpace: boolean;
  /** The corrected query. Missing if there was no typo. */
  refinedQuery?: string | null;
  /** The query with the typo. */
  typedQuery?: string | null;
}

interface Options {
  searchQuery: GraphQLTaggedNode;
  isFrom: string;
  /** Called for each search whose result is shown. */
  onSearched?: () => void;
}

/** A store instead of component state, so that typing doesn't re-render the results. */
export class SearchVisit {
  /** The text in the search box. */
  query = '';
  /** React key of the text field. A new value remounts the field with a new text. */
  fillCount = 0;
  autocompleteActive = false;
  /** The latest search. Doesn't change when the user edits the text. */
  search: PreloadedSearch | null = null;
  isSearching = false;
  hasFailed = false;
  result: ShownResult | null = null;
  /** The queries searched since the screen opened, each listed once. New queries come first. */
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

  /** Queries that are related to the shown result. `undefined` until they have loaded. */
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
    // Spaces would become an empty entry in the history.
    if (query.trim() && !this.sessionQueries.includes(query)) {
      this.sessionQueries = [query, ...this.sessionQueries];
      this.history.add(query);
    }
    this.options.onSearched?.();
  }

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

  /** Clears the text and the results, but doesn't cancel a running search. */
  clear() {
    this.type('');
    this.result = null;
    this.hasFailed = false;
  }

  /** Returns `false` if neither a result nor an error is shown. */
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
    // Stores the related queries of each search separately, because responses can arrive in any order.
    runInAction(() => (this.relatedQueries[queryKey] = related ?? []));
  }
}
