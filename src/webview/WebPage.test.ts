import { AppConfig } from '../config/AppConfig';
import { WebPage } from './WebPage';

test('a page hears once it is known where it is, and nothing if it has moved on unnoticed', () => {
  const [ours = ''] = AppConfig.allowedPageOrigins;
  const heard: string[] = [];
  const location = { origin: ours };
  const document = { dispatchEvent: ({ data }: { data: string }) => heard.push(data) };
  const page = new WebPage();
  page.hold({
    injectJavaScript: (script: string) =>
      new Function('location', 'document', 'MessageEvent', script)(
        location,
        document,
        function MessageEvent(_type: string, { data }: object & { data?: string }) {
          return { data };
        },
      ),
  } as never);

  page.tell({ token: 'early' });
  expect(heard).toEqual([]);
  page.follow({ url: `${ours}/event`, canGoBack: false, canGoForward: false });
  expect(heard).toEqual(['{"token":"early"}']);

  location.origin = 'https://elsewhere.example';
  // Whatever runs in a page's own window may have been replaced there.
  const includes = jest.spyOn(Array.prototype, 'includes').mockReturnValue(true);
  page.tell({ token: 'late' });
  includes.mockRestore();
  expect(heard).toHaveLength(1);
});

test('back on its first page, a page leaves the back key to the screen', () => {
  const page = new WebPage();
  for (const canGoBack of [true, false]) {
    page.follow({ url: 'https://shop.example/', canGoBack, canGoForward: false });
    expect(page.canGoBack).toBe(canGoBack);
  }
});
