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
  /** A query related to the previous one. */
  | 'associated'
  /** The text as typed, after the backend has searched a corrected one. */
  | 'originalQuery';

export type SearchPressHandler = (query: string, queryType: QueryType) => void;
