import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database, SharedLink } from '../database/createDatabase';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  pickFields,
  RawResponse,
} from '../server/Feature';
import { newId } from '../server/newId';
import { createHtmlResponse, escapeHtml } from './createHtmlResponse';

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

const toAppLink = ({ query }: ApiRequest) => {
  const params = Object.entries(query).map((pair) => pair.map(encodeURIComponent).join('='));
  return { link: `zumivo://appLink/?${params.join('&')}` };
};

export function shareLinksFeature({ sharedLinks: links }: Database): Feature {
  /** Only accepts the shop's own links, because a short link hides its target. */
  const saveLink = (sharedLink: SharedLink, { origin }: ApiRequest) => {
    const isOwnLink = [`${origin}/`, 'zumivo://appLink'].some((start) =>
      String(sharedLink?.link).startsWith(start),
    );
    if (!isOwnLink) throw new HttpError(400);
    const id = newId().slice(-8);
    links.set(
      id,
      pickFields(sharedLink, ['link', 'title', 'description', 'imageUrl']) as SharedLink,
    );
    return id;
  };
  const findLink = ({ params }: ApiRequest) => {
    const sharedLink = links.get(params.id!);
    if (!sharedLink) throw new HttpError(404);
    return sharedLink;
  };

  return {
    rest: {
      'POST /links': (request) => ({
        shortLink: `${request.origin}/links/${saveLink(request.body, request)}`,
      }),
      'GET /links/:id': (request) =>
        // The app requests the link's target. Browsers are redirected.
        request.headers.accept === 'application/json'
          ? findLink(request)
          : linkPreviewPage(findLink(request)),

      'GET /web/': (request) => linkPreviewPage(toAppLink(request)),
      'GET /backend/app': (request) =>
        request.query.shareType || request.query.screen
          ? linkPreviewPage(toAppLink(request))
          : createHtmlResponse(
              '주미보 앱',
              '<h1>주미보 앱</h1><p>스토어에서 주미보를 받으세요.</p>',
            ),
      'GET /backend/app-url': (request) => {
        const link = request.query.appUrl ?? '';
        if (!link.startsWith('zumivo://appLink')) throw new HttpError(400);
        return linkPreviewPage({ link });
      },

      'GET /backend/applink': (request) => linkPreviewPage(toAppLink(request)),
      'GET /backend/applink/create': (request) => ({
        status: 200,
        data: saveLink({ link: request.query.uri ?? '' }, request),
      }),
      'GET /backend/applink/:id': (request) => linkPreviewPage(findLink(request)),
    },
  };
}
