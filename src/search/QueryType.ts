/** The control that started a search. */
export type QueryType =
  /** The search key of the keyboard, or a search button. */
  | 'typing'
  /** A recent query, below the search box or on the landing page. */
  | 'history'
  /** A suggestion from the user's search history. */
  | 'autocompleteHistory'
  | 'autocomplete'
  /** A recommended query. */
  | 'popular'
  /** A query related to the previous query. */
  | 'associated'
  /** The text as the user typed it, before the backend corrected a typo. */
  | 'originalQuery';

export type SearchPressHandler = (query: string, queryType: QueryType) => void;
