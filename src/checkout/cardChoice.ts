import type { CardInfo, PaymentMethodType } from '../net/records/UserInfo';
import { UserStore } from '../stores/UserStore';

/** The gateway that bills a card. Without a card it is the one at which the first would be registered. */
export const gatewayOf = (card?: CardInfo): PaymentMethodType => card?.pgCompany || 'nice-pay';

export const formatCardLabel = ({
  cardName = '카드',
  cardFirstNumbers = '****',
  cardLastNumbers = '****',
}: CardInfo) => `${cardName}  ${cardFirstNumbers} **** **** ${cardLastNumbers}`;

/** Makes it the card that is charged, on this device. */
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
