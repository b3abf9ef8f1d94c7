import { inScript } from '../../src/text/inScript';
import type { Books, SharedLink } from '../books/createBooks';
import { type Call, Content, type Feature, fieldsOf, Refusal } from '../server/Backend';
import { newId } from '../server/newId';
import { hostedPage, inPage } from './hostedPage';

/** A page that leads on into the shop. Chats show what it says of itself. */
const doorOf = ({ link, title = '주미보', description, imageUrl }: SharedLink) =>
  new Content(
    'text/html; charset=utf-8',
    `<!doctype html>
<meta charset="utf-8">
<title>${inPage(title)}</title>
<meta property="og:title" content="${inPage(title)}">
<meta property="og:description" content="${inPage(description)}">
<meta property="og:image" content="${inPage(imageUrl)}">
<script>location.replace('/?link=' + encodeURIComponent(${inScript(link)}))</script>
`,
  );

/** The address by which the caller came, as a link of the application. */
const asAppLink = ({ query }: Call) => {
  const pairs = Object.entries(query).map((pair) => pair.map(encodeURIComponent).join('='));
  return { link: `zumivo://appLink/?${pairs.join('&')}` };
};

/** Where shared links lead who opens them in a browser: into the shop, with what the link says. */
export function shareLinks({ sharedLinks: links }: Books): Feature {
  /** It leads nowhere else: a short link hides its target. */
  const keep = (shared: SharedLink, { origin }: Call) => {
    const isOurs = [`${origin}/`, 'zumivo://appLink'].some((start) =>
      String(shared?.link).startsWith(start),
    );
    if (!isOurs) throw new Refusal(400);
    const id = newId().slice(-8);
    links.set(id, fieldsOf(shared, ['link', 'title', 'description', 'imageUrl']) as SharedLink);
    return id;
  };
  const find = ({ params }: Call) => {
    const shared = links.get(params.id!);
    if (!shared) throw new Refusal(404);
    return shared;
  };

  return {
    rest: {
      'POST /links': (call) => ({ shortLink: `${call.origin}/links/${keep(call.body, call)}` }),
      'GET /links/:id': (call) =>
        // The application asks what the link stands for; a browser follows it.
        call.headers.accept === 'application/json' ? find(call) : doorOf(find(call)),

      'GET /web/': (call) => doorOf(asAppLink(call)),
      'GET /backend/app': (call) =>
        call.query.shareType || call.query.screen
          ? doorOf(asAppLink(call))
          : hostedPage('주미보 앱', '<h1>주미보 앱</h1><p>스토어에서 주미보를 받으세요.</p>'),
      'GET /backend/app-url': (call) => {
        const link = call.query.appUrl ?? '';
        if (!link.startsWith('zumivo://appLink')) throw new Refusal(400);
        return doorOf({ link });
      },

      'GET /backend/applink': (call) => doorOf(asAppLink(call)),
      'GET /backend/applink/create': (call) => ({
        status: 200,
        data: keep({ link: call.query.uri ?? '' }, call),
      }),
      'GET /backend/applink/:id': (call) => doorOf(find(call)),
    },
  };
}
