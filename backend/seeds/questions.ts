/*
 * Generates the questions of a product from a fixed set of question and answer pairs. The product
 * id and the index seed each entry, so repeated calls return the same texts and ids, while the
 * dates move with `now`.
 */
import { createSeededBuyer } from './createSeededBuyer';
import type { Product } from './Product';
import { pickRandom, seededRandom } from './seededRandom';
import { stableId } from './stableId';

const hour = 60 * 60 * 1000;

const exchanges: [question: string, answer: string][] = [
  [
    '오늘 주문하면 언제쯤 도착할까요?',
    '오후 2시 이전 주문은 당일 발송되어 보통 1~2일 안에 받아 보실 수 있습니다.',
  ],
  [
    '선물하려고 하는데 포장도 되나요?',
    '배송 메모에 선물포장이라고 남겨 주시면 정성껏 포장해 드리겠습니다.',
  ],
  ['재입고 예정 있나요?', '이번 주 안에 다시 들어올 예정입니다.'],
  [
    '팀구매가 안 채워지면 어떻게 되나요?',
    '24시간 안에 팀이 모이지 않으면 자동으로 전액 환불됩니다.',
  ],
  [
    '다른 옵션으로 교환할 수 있을까요?',
    '사용하지 않으셨다면 받으신 날부터 7일 안에 교환해 드립니다.',
  ],
  ['제주도도 배송되나요?', '네, 도서산간 지역은 추가 배송비가 있습니다.'],
  ['제조일자가 궁금해요.', '가장 최근에 들어온 상품으로 발송해 드리고 있습니다.'],
];

export interface Question {
  _id: string;
  questionText: string;
  createdBy: { _id: string; name: string };
  answer?: { answerText: string; createdAt?: string };
  createdAt: string;
  /** Cursor for paging. Newer questions have lower numbers. */
  position: number;
}

export function createSeededQuestions(product: Product, now: Date): Question[] {
  return Array.from({ length: product.questionCount }, (_, index) => {
    const random = seededRandom(`question ${product._id} ${index}`);
    const [questionText, answerText] = pickRandom(exchanges, random);
    // The first question is never answered, and the others are answered with a probability of 85%.
    // Questions are 31 hours apart: index 0 is 5 hours old, index 1 is 36 and index 2 is 67, so
    // ascending positions run from newest to oldest.
    return {
      _id: stableId(`question ${product._id} ${index}`),
      questionText,
      createdBy: createSeededBuyer(`question ${product._id} ${index}`, ''),
      answer: index > 0 && random() < 0.85 ? { answerText } : undefined,
      createdAt: new Date(now.getTime() - (index * 31 + 5) * hour).toISOString(),
      position: index,
    };
  });
}
