/** The control that started a search. */
export type QueryType =
  /** The search key of the keyboard, or a search button. */
  | 'typing'
  /** A recent query, below the search box or on the landing page. */
  | 'history'
  /** A suggestion from the user's search history. `autocomplete` is any other suggestion. */
  | 'autocompleteHistory'
  | 'autocomplete'
  /** A recommended query. */
  | 'popular'
  /** A query related to the previous query. */
  | 'associated'
  /** The typed text, after the backend has searched for a corrected text instead. */
  | 'originalQuery';

export type SearchPressHandler = (query: string, queryType: QueryType) => void;
