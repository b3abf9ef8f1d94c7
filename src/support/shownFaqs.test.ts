import type { ShownFaq } from '../net/endpoints/support';
import { allCategoriesLabel, filterItems, getFaqCategories } from './shownFaqs';

const faq = (_id: string, title?: string, category?: string) =>
  ({ _id, title, category, contents: '배송' }) as ShownFaq;
const faqs = [
  faq('1', '언제 배송되나요?', '배송'),
  faq('2', 'KakaoPay 결제', '결제'),
  faq('3', undefined, '배송'),
  faq('4', '배송 전 취소'),
];

test('lists the categories in the order in which they first appear', () => {
  expect(getFaqCategories(faqs)).toEqual([allCategoriesLabel, '배송', '결제']);
  expect(getFaqCategories([faq('1', '무엇?')])).toHaveLength(8);
});

test.each([
  ['returns all questions if nothing is filtered', allCategoriesLabel, '', '1234'],
  ['ignores a query that contains only spaces', '배송', '  ', '13'],
  ['searches questions, not answers', allCategoriesLabel, '배송', '14'],
  ["doesn't ignore a space at the end of the query", allCategoriesLabel, '배송 ', '4'],
  ['ignores upper and lower case', allCategoriesLabel, 'kakaopay', '2'],
])('%s', (_label, category, query, ids) => {
  const matches = filterItems(faqs, category, query);
  expect(matches.map(({ _id }) => _id).join('')).toBe(ids);
});
