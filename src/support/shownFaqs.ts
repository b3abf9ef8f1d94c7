import type { ShownFaq } from '../net/endpoints/support';

export const allCategoriesLabel = '전체';

/** The default categories are used if no question has a category. */
const DEFAULT_FAQ_CATEGORIES = [
  allCategoriesLabel,
  '배송문의',
  '반품/교환/환불',
  '그로비오',
  '회원서비스/광고',
  '주문결제/취소',
  '쿠폰/기프티콘',
  '토브카/출석체크/기타',
];

export function getFaqCategories(faqs: readonly ShownFaq[]): string[] {
  const categoryNames = new Set(faqs.flatMap(({ category }) => category ?? []));
  return categoryNames.size ? [allCategoriesLabel, ...categoryNames] : DEFAULT_FAQ_CATEGORIES;
}

export function filterItems(
  faqs: readonly ShownFaq[],
  category: string,
  query: string,
): ShownFaq[] {
  const lowerCaseQuery = query.toLowerCase();
  return faqs.filter(
    (faq) =>
      (category === allCategoriesLabel || faq.category === category) &&
      (!query.trim() || faq.title?.toLowerCase().includes(lowerCaseQuery)),
  );
}
