/*
 * Builds the heading of a product list, with the user's name from `UserStore` or with a fixed text
 * for guests.
 */
import { UserStore } from '../stores/UserStore';

const titles = {
  visitedItems: { guest: '내가 최근 본 상품', before: '', after: '님이 최근 본 상품' },
  likedItems: { guest: '내가 찜한 상품', before: '', after: '님이 찜한 상품' },
  repurchasableItems: {
    guest: '재구매 추천 상품',
    before: '🛍️ ',
    after: '님의 재구매 추천 상품',
  },
} as const;
const defaultTitle = { guest: '이 상품 어떠세요?', before: '🕰️ ', after: '님 이 상품 어떠세요?' };

const maxNameLength = 6;

/** Returns the title of a list, although the name suggests a component. Call this function in an `observer`. */
export function HorizontalTitleComponent(type = ''): string {
  if (type === 'prepayedItems') return '🛒  이 상품 사려고 하지 않으셨어요?';
  // `Object.hasOwn` ignores inherited keys, so a type such as 'toString' gets the default title.
  const { guest, before, after } = Object.hasOwn(titles, type)
    ? titles[type as keyof typeof titles]
    : defaultTitle;
  const { needsLogin, userName = '' } = UserStore.userInfo;
  if (needsLogin || !userName.trim()) return guest;
  // A name of six characters stays whole, and '남궁아름다운별' with seven becomes '남궁아름다운..'.
  const isLong = userName.length > maxNameLength;
  return before + (isLong ? `${userName.slice(0, maxNameLength)}..` : userName) + after;
}
