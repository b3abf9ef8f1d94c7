import type { CardInfo, PaymentMethodType } from '../net/records/UserInfo';
import { UserStore } from '../stores/UserStore';

/** Which gateway charges a card is no concern of the buyer: all three are one way to pay. */
const cardMethods: (PaymentMethodType | undefined)[] = ['nice-pay', 'toss-pay', 'payple'];
export const isCardMethod = (method?: PaymentMethodType) => cardMethods.includes(method);

/** The gateway that holds a card. */
export const gatewayOf = (card?: CardInfo): PaymentMethodType => card?.pgCompany ?? 'nice-pay';

export const cardLabel = ({ cardName, cardFirstNumbers, cardLastNumbers }: CardInfo) =>
  `${cardName}  ${cardFirstNumbers} **** **** ${cardLastNumbers}`;

/** Makes it the card that is charged. Gives its gateway, which the caller makes the method of payment. */
export function representCard(card: CardInfo): PaymentMethodType {
  const gateway = gatewayOf(card);
  UserStore.setUserRepresentativeCardInfo(
    card.paymentMethodId,
    card.bid,
    card.cardCode,
    card.cardFirstNumbers,
    card.cardLastNumbers,
    card.cardName,
    gateway,
  );
  return gateway;
}
