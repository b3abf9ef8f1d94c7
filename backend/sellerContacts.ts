import type { Books } from './books/createBooks';
import { sellerWith } from './seeds/sellerList';
import { type Feature, userOf } from './server/Backend';

/** How a seller is reached: by phone in the shop's hours, and by text message. */
export const sellerContacts = ({ outbox }: Books): Feature => ({
  rest: {
    'GET /backend/sellers/detailed-info': ({ query }) => {
      const seller = sellerWith(query.sellerId);
      return seller
        ? { status: 2000, data: { contactNumber: seller.contactNumber, startHour: 9, endHour: 21 } }
        : { status: 404 };
    },
    'POST /backend/sellers/sms': (call) => {
      userOf(call);
      outbox.send({ to: String(call.body.phoneNumber), text: String(call.body.message) });
      return { status: 200 };
    },
  },
});
