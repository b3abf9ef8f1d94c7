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

test('the categories stand in the order in which the questions name them', () => {
  expect(getFaqCategories(faqs)).toEqual([allCategoriesLabel, '배송', '결제']);
  expect(getFaqCategories([faq('1', '무엇?')])).toHaveLength(8);
});

test.each([
  ['everything', allCategoriesLabel, '', '1234'],
  ['blanks alone ask for nothing', '배송', '  ', '13'],
  ['questions, not answers', allCategoriesLabel, '배송', '14'],
  ['a blank at the end counts', allCategoriesLabel, '배송 ', '4'],
  ['capital or not', allCategoriesLabel, 'kakaopay', '2'],
])('%s', (_label, category, query, ids) => {
  const matches = filterItems(faqs, category, query);
  expect(matches.map(({ _id }) => _id).join('')).toBe(ids);
});
