import { Content } from './server/Backend';

/** Writes a value into a script of a page. */
export const inScript = (value: unknown) =>
  JSON.stringify(value ?? null).replaceAll('<', '\\u003c');

/** A page as Vesma's web fronts serve them to the application's web view. */
export const hostedPage = (title: string, body: string) =>
  new Content(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="ko">
<head>
<script src="/__page.js"></script>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0; padding: 20px; font: 16px/1.5 system-ui, sans-serif; color: #111827; word-break: keep-all }
  button, input { min-height: 44px; padding: 0 14px; font: inherit; border: 1px solid #d1d5db; border-radius: 10px; background: #fff }
  pre { white-space: pre-wrap; overflow-wrap: anywhere; font-size: 13px }
</style>
</head>
<body>
${body}
</body>
</html>
`,
  );
