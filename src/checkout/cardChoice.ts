import type { CardInfo, PaymentMethodType } from '../net/records/UserInfo';
import { UserStore } from '../stores/UserStore';

/** Returns the card's payment gateway. The default is NicePay. */
export const gatewayOf = (card?: CardInfo): PaymentMethodType => card?.pgCompany || 'nice-pay';

export const formatCardLabel = ({
  cardName = '카드',
  cardFirstNumbers = '****',
  cardLastNumbers = '****',
}: CardInfo) => `${cardName}  ${cardFirstNumbers} **** **** ${cardLastNumbers}`;

/** Selects the card without saving it as the default card. */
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
