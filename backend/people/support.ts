import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Database } from '../database/createDatabase';
import { faqs, notices } from '../seeds/helpTexts';
import { stableId } from '../seeds/stableId';
import { type Feature, HttpError, RawResponse, requireNumber } from '../server/Feature';

const week = 7 * 24 * 60 * 60 * 1000;
const chatScript = readFileSync(join(__dirname, 'chatScript.js'));

export function supportFeature({ clock }: Database): Feature {
  const getNotices = () =>
    notices.map(({ weeksAgo, ...notice }, place) => ({
      _id: stableId(`notice ${place}`),
      ...notice,
      createdAt: new Date(clock.now().getTime() - weeksAgo * week).toISOString(),
    }));
  return {
    rest: {
      'GET /backend/announcements': ({ query }) => {
        const [page, limit] = [requireNumber(query.page ?? 1), requireNumber(query.limit ?? 10)];
        const all = getNotices().map(({ content, ...notice }) => notice);
        const items = all.slice((page - 1) * limit, page * limit);
        return { status: 200, data: { items, total: all.length } };
      },
      'GET /backend/announcements/:_id': ({ params }) => {
        const notice = getNotices().find(({ _id }) => _id === params._id);
        if (!notice) throw new HttpError(404);
        return { status: 200, data: notice };
      },
      'GET /backend/faq/allShownFaqs': () => ({
        data: Object.entries(faqs).flatMap(([category, entries]) =>
          entries.map(([title, contents]) => ({
            _id: stableId(`faq ${title}`),
            title,
            contents: contents.replaceAll('\\n', '\n'),
            category,
          })),
        ),
      }),
      'GET /backend/users/faqs': () => ({
        data: Object.entries(faqs).map(([category, entries]) => ({
          category,
          faq_list: entries.map(([question, answer]) => ({ question, answer })),
        })),
      }),
      'GET /chat/script.js': () => new RawResponse('text/javascript; charset=utf-8', chatScript),
    },
  };
}
