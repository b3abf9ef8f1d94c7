export interface Review {
  _id: string;
  itemId: string;
  stars: number;
  writer: { _id: string; name: string; imageUri: string | null };
  isAnonymous: boolean;
  text: string;
  photos: string[];
  option: string;
  nthPurchase: number;
  createdAt: string;
  updatedAt?: string;
  likes: number;
  reply?: string;
  body?: { height?: number; weight?: number; footSize?: number };
}

export interface WrittenReview extends Review {
  orderId: string;
  serviceStars: number;
  isExperience: boolean;
}
