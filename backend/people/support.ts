import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Books } from '../books/createBooks';
import { faqs, notices } from '../seeds/helpTexts';
import { idOf } from '../seeds/sellerList';
import { Content, type Feature, numberOf, Refusal } from '../server/Backend';

const week = 7 * 24 * 60 * 60 * 1000;
const chatScript = readFileSync(join(__dirname, 'chatScript.js'));

/** What the shop says to everybody, and the outside service in which its people chat with buyers. */
export function support({ clock }: Books): Feature {
  const listed = () =>
    notices.map(({ weeksAgo, ...notice }, place) => ({
      _id: idOf(`notice ${place}`),
      ...notice,
      createdAt: new Date(clock.now().getTime() - weeksAgo * week).toISOString(),
    }));
  return {
    rest: {
      'GET /backend/announcements': ({ query }) => {
        const [page, limit] = [numberOf(query.page ?? 1), numberOf(query.limit ?? 10)];
        const all = listed().map(({ content, ...notice }) => notice);
        const items = all.slice((page - 1) * limit, page * limit);
        return { status: 200, data: { items, total: all.length } };
      },
      'GET /backend/announcements/:_id': ({ params }) => {
        const notice = listed().find(({ _id }) => _id === params._id);
        if (!notice) throw new Refusal(404);
        return { status: 200, data: notice };
      },
      'GET /backend/faq/allShownFaqs': () => ({
        data: Object.entries(faqs).flatMap(([category, entries]) =>
          entries.map(([title, contents]) => ({
            _id: idOf(`faq ${title}`),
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
      'GET /chat/script.js': () => new Content('text/javascript; charset=utf-8', chatScript),
    },
  };
}
