import { addBusinessDays, koreanDateOf } from './koreanDays';

test.each([
  ['Lunar New Year', '2026-02-13', '2026-02-19'],
  ['Chuseok', '2026-09-23', '2026-09-28'],
  ["Buddha's Birthday", '2028-05-01', '2028-05-03'],
])('%s is skipped when business days are counted', (_name, before, after) => {
  const noon = new Date(`${before}T12:00:00+09:00`);
  expect(koreanDateOf(addBusinessDays(noon, 1))).toBe(after);
});
