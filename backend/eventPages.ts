/*
 * Tells the app the address of an event's page and renders that page, with a line about the
 * inviter if the query names one. Both routes take their events from `titles`, so a new entry
 * there adds the address and the page together.
 */
import { hostedPage, inScript } from './hostedPage';
import { type Feature, Refusal } from './server/Backend';

const titles: Record<string, string> = {
  dailyCheckIn: '출석체크',
  treasureHunt: '보물찾기',
};

/** The pages of events, each at the address that its mapping gives at present. */
export const eventPages = (): Feature => ({
  rest: {
    'GET /backend/event-page-mapping': ({ query: { eventPageName = '' }, origin }) =>
      Object.hasOwn(titles, eventPageName)
        ? {
            status: 200,
            data: { eventPageName, redirectUrl: `${origin}/web/events/${eventPageName}` },
          }
        : { status: 404 },
    'GET /web/events/:name/': ({ params, query }) => {
      const name = params.name!;
      // `hasOwn` also refuses names such as 'constructor', which a plain lookup would find on the
      // prototype.
      if (!Object.hasOwn(titles, name)) throw new Refusal(404);
      const title = titles[name]!;
      const inviter = inScript(query.checkInInvitorName);
      return hostedPage(
        title,
        `<h1>${title}</h1><p id="inviter"></p>
        <script>inviter.textContent = ${inviter} ? ${inviter} + '님이 초대했어요' : ''</script>`,
      );
    },
  },
});
