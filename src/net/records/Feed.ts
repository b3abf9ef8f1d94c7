/**
 * Describes feed entries in two shapes: `FriendFeed` has fixed fields, while `GeneralFeed` accepts
 * further fields as `unknown`, to be narrowed before use.
 */
export interface FriendFeed {
  _id: string;
  feedType: string;
  transactorId: string;
  transactorName: string;
  transactorImageUri?: string;
  feedInfo: unknown;
  createdAt: string | Date;
  pressedLike: boolean;
  numLikes: number;
  likedUsersInfo: unknown[];
  numComments: number;
  commentsInfo: unknown[];
}

export interface GeneralFeed {
  _id: string;
  type: 'review' | 'Teampurchase';
  ratingScore?: number;
  [field: string]: unknown;
}
