import type { Database } from '../database/createDatabase';
import { findSeller, sellers } from '../seeds/sellerList';
import { type Feature, HttpError, requireUser } from '../server/Feature';

const getDigits = (text: string) => text.replace(/\D/g, '');

export const sellerContactFeature = ({ outbox }: Database): Feature => ({
  rest: {
    'GET /backend/sellers/detailed-info': ({ query }) => {
      const seller = findSeller(query.sellerId);
      if (!seller) return { status: 404 };
      const { contactNumber } = seller;
      const data = { contactNumber, phoneNumber: contactNumber, startHour: 9, endHour: 21 };
      return { status: 2000, data };
    },
    /** Sends text messages only to sellers, so that the backend can't be abused to text other people. */
    'POST /backend/sellers/sms': (request) => {
      requireUser(request);
      const to = String(request.body.phoneNumber);
      if (!sellers.some(({ contactNumber }) => getDigits(contactNumber) === getDigits(to)))
        throw new HttpError(403);
      outbox.send({ to, text: String(request.body.message) });
      return { status: 200 };
    },
  },
});
