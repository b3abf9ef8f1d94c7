import { AppConfig } from '../config/AppConfig';
import { WebPage } from './WebPage';

test('sends messages only to our own pages', () => {
  const [ours = ''] = AppConfig.allowedPageOrigins;
  const receivedTexts: string[] = [];
  const location = { origin: ours };
  const document = { dispatchEvent: ({ data }: { data: string }) => receivedTexts.push(data) };
  const page = new WebPage();
  page.setView({
    injectJavaScript: (script: string) =>
      new Function('location', 'document', 'MessageEvent', script)(
        location,
        document,
        function MessageEvent(_type: string, { data }: object & { data?: string }) {
          return { data };
        },
      ),
  } as never);

  page.send({ token: 'early' });
  expect(receivedTexts).toEqual([]);
  page.updateLocation({ url: `${ours}/event`, canGoBack: false, canGoForward: false });
  expect(receivedTexts).toEqual(['{"token":"early"}']);

  location.origin = 'https://elsewhere.example';
  // Simulates a page that has replaced a function in its own window.
  const includes = jest.spyOn(Array.prototype, 'includes').mockReturnValue(true);
  page.send({ token: 'late' });
  includes.mockRestore();
  expect(receivedTexts).toHaveLength(1);
});

test('takes `canGoBack` from the web view', () => {
  const page = new WebPage();
  for (const canGoBack of [true, false]) {
    page.updateLocation({ url: 'https://shop.example/', canGoBack, canGoForward: false });
    expect(page.canGoBack).toBe(canGoBack);
  }
});
