import { addBusinessDays, koreanDateOf } from './koreanDays';

test.each([
  ['New Year by the moon', '2026-02-13', '2026-02-19'],
  ['the harvest festival', '2026-09-23', '2026-09-28'],
  ['the Buddha’s birthday', '2028-05-01', '2028-05-03'],
])('no parcel leaves on %s', (_name, before, after) => {
  const noon = new Date(`${before}T12:00:00+09:00`);
  expect(koreanDateOf(addBusinessDays(noon, 1))).toBe(after);
});
