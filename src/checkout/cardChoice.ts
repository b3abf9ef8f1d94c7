import type { CardInfo, PaymentMethodType } from '../net/records/UserInfo';
import { UserStore } from '../stores/UserStore';

/** Returns the gateway that charges the card. Without a card, returns the gateway for registering the first one. */
export const gatewayOf = (card?: CardInfo): PaymentMethodType => card?.pgCompany || 'nice-pay';

export const formatCardLabel = ({
  cardName = '카드',
  cardFirstNumbers = '****',
  cardLastNumbers = '****',
}: CardInfo) => `${cardName}  ${cardFirstNumbers} **** **** ${cardLastNumbers}`;

/** Selects the card for this purchase only. The next checkout starts with the saved card again. */
export const selectCard = (card: CardInfo) =>
  UserStore.setUserRepresentativeCardInfo(
    card.paymentMethodId,
    card.bid,
    card.cardCode,
    card.cardFirstNumbers,
    card.cardLastNumbers,
    card.cardName,
    gatewayOf(card),
  );
