/** Categories of the cash-back deals. Version 1 of the screen uses `id`, version 2 uses `value`. */
export const cashbackCategories = [
  { id: -1, value: 'ALL', label: '전체' },
  { id: 3, value: 'FOOD', label: '식품' },
  { id: 5, value: 'LIFE', label: '생활' },
  { id: 0, value: 'FASHION', label: '패션' },
  { id: 1, value: 'BEAUTY', label: '뷰티' },
  { id: 6, value: 'HEALTH', label: '건강' },
  { id: 8, value: 'HOME_APPLIANCE', label: '가전' },
  { id: 9, value: 'LIVING', label: '리빙' },
] as const;

export type CashbackCategory = (typeof cashbackCategories)[number];
