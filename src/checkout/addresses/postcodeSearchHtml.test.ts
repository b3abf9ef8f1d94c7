import { postcodeSearchHtml } from './postcodeSearchHtml';

test.each([
  ['as it is called now', (Postcode: unknown) => ({ kakao: { Postcode } })],
  ['by its old name', (Postcode: unknown) => ({ kakao: {}, daum: { Postcode } })],
])('the search for postcodes is found %s', (_label, defineService) => {
  const [, code] = /<body>.*<script>(.*)<\/script>/s.exec(postcodeSearchHtml)!;
  const embed = jest.fn();
  const window = defineService(function search() {
    return { embed };
  });
  new Function('window', 'document', code!)(window, { getElementById: () => 'place' });
  expect(embed).toHaveBeenCalledWith('place');
});
