/** The control that started a search. */
export type QueryType =
  /** The keyboard's search key, or a search button. */
  | 'typing'
  /** A recent query, under the box or on the landing page. */
  | 'history'
  /** A suggestion out of the user's own history, and any other suggestion. */
  | 'autocompleteHistory'
  | 'autocomplete'
  /** A query that the shop recommends. */
  | 'popular'
  /** A query related to the one searched. */
  | 'associated'
  /** The text as typed, where the shop had searched a corrected one. */
  | 'originalQuery';

export type SearchPressHandler = (query: string, queryType: QueryType) => void;
