export interface ItemReview {
  _id: string;
  itemId?: string;
  userId: string;
  orderId?: string;
  userName: string;
  userImageUri?: string;
  isAnonymous?: boolean;
  characteristicItem?: { isReviewExperienceItem?: boolean };
  /** Stars for the product. */
  ratingScore: number;
  /** Stars for the seller. */
  serviceScore?: number;
  createdAt?: string;
  updatedAt: string;
  /** How many times the author has bought the product. */
  nthPurchase?: number;
  /** Whether the product was bought on another platform. */
  otherPlatform?: boolean;
  sellerDisplayName?: string;
  optionsText?: string[];
  bodySizeInfo?: { height?: number; weight?: number; footSize?: number };
  categoryInfo?: { largeCategoryId?: number; mediumCategoryId?: number };
  reviewImageUris?: string[];
  text: string;
  replyInfo?: { reply: string; repliedAt: string; deletedAt?: string };
  likesNumber?: number;
  likedUserIds?: string[];
  dislikedUserIds?: string[];
}
