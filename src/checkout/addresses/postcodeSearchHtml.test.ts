/*
 * Runs the page's inline script against a fake `window` to check both global names of the service.
 */
import { postcodeSearchHtml } from './postcodeSearchHtml';

test.each([
  ['current', (Postcode: unknown) => ({ kakao: { Postcode } })],
  ['former', (Postcode: unknown) => ({ kakao: {}, daum: { Postcode } })],
])('finds the postcode service under its %s name', (_label, defineService) => {
  // The `s` flag lets the dots match line breaks.
  const [, code] = /<body>.*<script>(.*)<\/script>/s.exec(postcodeSearchHtml)!;
  const embed = jest.fn();
  // Not an arrow function, because the page calls it with `new`.
  const window = defineService(function search() {
    return { embed };
  });
  new Function('window', 'document', code!)(window, { getElementById: () => 'place' });
  expect(embed).toHaveBeenCalledWith('place');
});
