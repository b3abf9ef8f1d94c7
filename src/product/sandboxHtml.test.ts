import { sandboxHtml } from './sandboxHtml';

test('allows only our own script', () => {
  const html =
    '<META HTTP-EQUIV="refresh" content="0; url=//evil.example"><script>steal()</script>';
  const nonces = [1, 2].map(() => {
    const document = sandboxHtml(html, false);
    const [, nonce] = /script-src 'nonce-(\w{24})'/.exec(document)!;
    expect(document.match(/<script[^>]*>/g)).toEqual([`<script nonce="${nonce}">`, '<script>']);
    expect(document.match(/http-equiv="[^"]*"/gi)).toEqual([
      'http-equiv="Content-Security-Policy"',
    ]);
    return nonce;
  });
  expect(nonces[0]).not.toBe(nonces[1]);
});
