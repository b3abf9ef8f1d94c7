import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database, SharedLink } from '../books/createDatabase';
import { type Call, type Feature, HttpError, pickFields, RawResponse } from '../server/Backend';
import { newId } from '../server/newId';
import { escapeHtml, htmlPage } from './htmlPage';

/** A page that leads on into the shop. Chats show what it says of itself. */
const linkPreviewPage = ({ link, title = '주미보', description, imageUrl }: SharedLink) =>
  new RawResponse(
    'text/html; charset=utf-8',
    `<!doctype html>
<meta charset="utf-8">
<title>${escapeHtml(title)}</title>
<meta property="og:title" content="${escapeHtml(title)}">
<meta property="og:description" content="${escapeHtml(description)}">
<meta property="og:image" content="${escapeHtml(imageUrl)}">
<script>location.replace('/?link=' + encodeURIComponent(${toScriptLiteral(link)}))</script>
`,
  );

/** The address by which the caller came, as a link of the application. */
const toAppLink = ({ query }: Call) => {
  const pairs = Object.entries(query).map((pair) => pair.map(encodeURIComponent).join('='));
  return { link: `zumivo://appLink/?${pairs.join('&')}` };
};

/** Where shared links lead who opens them in a browser: into the shop, with what the link says. */
export function shareLinks({ sharedLinks: links }: Database): Feature {
  /** It leads nowhere else: a short link hides its target. */
  const keep = (shared: SharedLink, { origin }: Call) => {
    const isOurs = [`${origin}/`, 'zumivo://appLink'].some((start) =>
      String(shared?.link).startsWith(start),
    );
    if (!isOurs) throw new HttpError(400);
    const id = newId().slice(-8);
    links.set(id, pickFields(shared, ['link', 'title', 'description', 'imageUrl']) as SharedLink);
    return id;
  };
  const find = ({ params }: Call) => {
    const shared = links.get(params.id!);
    if (!shared) throw new HttpError(404);
    return shared;
  };

  return {
    rest: {
      'POST /links': (call) => ({ shortLink: `${call.origin}/links/${keep(call.body, call)}` }),
      'GET /links/:id': (call) =>
        // The application asks what the link stands for; a browser follows it.
        call.headers.accept === 'application/json' ? find(call) : linkPreviewPage(find(call)),

      'GET /web/': (call) => linkPreviewPage(toAppLink(call)),
      'GET /backend/app': (call) =>
        call.query.shareType || call.query.screen
          ? linkPreviewPage(toAppLink(call))
          : htmlPage('주미보 앱', '<h1>주미보 앱</h1><p>스토어에서 주미보를 받으세요.</p>'),
      'GET /backend/app-url': (call) => {
        const link = call.query.appUrl ?? '';
        if (!link.startsWith('zumivo://appLink')) throw new HttpError(400);
        return linkPreviewPage({ link });
      },

      'GET /backend/applink': (call) => linkPreviewPage(toAppLink(call)),
      'GET /backend/applink/create': (call) => ({
        status: 200,
        data: keep({ link: call.query.uri ?? '' }, call),
      }),
      'GET /backend/applink/:id': (call) => linkPreviewPage(find(call)),
    },
  };
}
