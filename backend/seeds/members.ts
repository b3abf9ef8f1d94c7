import type { AddressInfo, CardInfo } from '../../src/net/records/UserInfo';
import type { Accounts, Identity } from '../database/Accounts';
import type { Database } from '../database/createDatabase';
import type { Clock } from '../server/Clock';
import { stableId } from './stableId';

const day = 24 * 60 * 60 * 1000;

interface Member extends Identity {
  gender: 'female' | 'male';
  home?: Pick<AddressInfo, 'postcode' | 'postcodeAddress' | 'detailAddress'>;
  card?: Omit<CardInfo, 'paymentMethodId' | 'bid'>;
}

/** To sign in as a member, request a code for the phone number and read the code in the outbox. */
const members: Member[] = [
  {
    userName: '김주미',
    phoneNumber: '01011112222',
    birthday: '19870123',
    gender: 'female',
    home: {
      postcode: '04001',
      postcodeAddress: '서울 마포구 월드컵북로 21',
      detailAddress: '101동 1203호',
    },
    card: {
      cardCode: '02',
      cardFirstNumbers: '9490',
      cardLastNumbers: '1234',
      cardName: '국민카드',
      pgCompany: 'nice-pay',
    },
  },
  {
    userName: '이보람',
    phoneNumber: '01033334444',
    birthday: '19950817',
    gender: 'male',
    kakaoAccountId: 3001,
    // An island with a shipping surcharge.
    home: {
      postcode: '63309',
      postcodeAddress: '제주특별자치도 제주시 첨단로 12',
      detailAddress: '2층',
    },
    card: {
      cardFirstNumbers: '5188',
      cardLastNumbers: '5678',
      cardName: '현대카드',
      pgCompany: 'toss-pay',
    },
  },
  {
    // Has many past orders (pastOrders.ts).
    userName: '정다온',
    phoneNumber: '01088889999',
    birthday: '19820707',
    gender: 'female',
    home: {
      postcode: '48058',
      postcodeAddress: '부산 해운대구 센텀중앙로 48',
      detailAddress: '302호',
    },
    card: {
      cardCode: '04',
      cardFirstNumbers: '4579',
      cardLastNumbers: '9012',
      cardName: '신한카드',
      pgCompany: 'nice-pay',
    },
  },
  { userName: '박서준', phoneNumber: '01055556666', birthday: '19790502', gender: 'male' },
];

export function addMembers(accounts: Accounts, clock: Clock) {
  const registeredAt = new Date(clock.now().getTime() - 40 * day).toISOString();
  for (const { gender, home, card, ...identity } of members) {
    const member = accounts.registerMember(accounts.addGuest({ gender }), identity);
    if (!home || !card) continue;
    const address: AddressInfo = {
      addressId: stableId(`address ${identity.userName}`),
      recipient: identity.userName,
      ...home,
      recipientPhoneNumber: identity.phoneNumber,
      frontDoorPassword: '',
      receivingMethod: 'door',
      detailForReceivingMethod: '',
    };
    const storedCard: CardInfo = {
      paymentMethodId: stableId(`card ${identity.userName}`),
      bid: `local-${card.cardLastNumbers}`,
      ...card,
    };
    Object.assign(member, {
      createdAt: registeredAt,
      registeredAt,
      addressesInfo: [address],
      defaultAddressInfo: address,
      addressRegisterLogsNum: 1,
      cardsInfo: [storedCard],
      representativeCardInfo: storedCard,
      defaultPaymentMethod: { paymentMethodType: card.pgCompany },
    });
  }
}

export function addFriends({ accounts, friendships }: Pick<Database, 'accounts' | 'friendships'>) {
  const [daon, jumi, boram, seojun] = [
    '01088889999',
    '01011112222',
    '01033334444',
    '01055556666',
  ].map((phoneNumber) => accounts.findMemberByPhone(phoneNumber)!);
  for (const friend of [jumi!, boram!]) {
    friendships.request(friend, daon!, daon!.createdAt);
    friendships.accept(daon!, friend, daon!.createdAt);
    friendships.markSeen(daon!, [friend._id]);
  }
  friendships.request(seojun!, daon!);
  daon!.contacts = [
    { name: '김주미', phoneNumber: '01011112222' },
    { name: '한가람', phoneNumber: '01012340001' },
    { name: '오하늘', phoneNumber: '01012340002' },
  ];
}

const allTerms = [
  'zumivo_push_notification_220712',
  'zumivo_marketing_privacy_220718',
  'zumivo_marketing_220712',
  'zumivo_marketing_after_9pm_220712',
];

interface KakaoAccount {
  /** Description for testers who choose a Kakao account to sign in with. */
  about: string;
  accessToken: string;
  id: number;
  terms: string[];
  account: {
    has_phone_number: boolean;
    phone_number?: string;
    profile?: Record<'nickname' | 'thumbnail_image_url' | 'profile_image_url', string>;
    birthyear: string;
    birthday: string;
    birthday_type: 'SOLAR' | 'LUNAR';
    gender: 'female' | 'male';
  };
}

const createProfile = (nickname: string) => ({
  nickname,
  thumbnail_image_url: '',
  profile_image_url: '',
});

const createBirthday = (birthyear: string, birthday: string) =>
  ({ birthyear, birthday, birthday_type: 'SOLAR', gender: 'female' }) as const;

export const kakaoAccounts: KakaoAccount[] = [
  {
    about: '새로 가입하는 사람',
    accessToken: 'kakao-new',
    id: 3000,
    terms: allTerms,
    account: {
      has_phone_number: true,
      phone_number: '+82 10-7777-8888',
      profile: createProfile('최하늘'),
      ...createBirthday('1991', '0606'),
    },
  },
  {
    about: '이미 회원인 사람',
    accessToken: 'kakao-member',
    id: 3001,
    terms: allTerms.slice(0, 1),
    account: {
      has_phone_number: true,
      phone_number: '+82 10-3333-4444',
      profile: createProfile('이보람'),
      ...createBirthday('1995', '0817'),
    },
  },
  {
    about: '회원과 생년월일이 다른 사람',
    accessToken: 'kakao-other-birthday',
    id: 3002,
    terms: [],
    account: {
      has_phone_number: true,
      phone_number: '+82 10-5555-6666',
      profile: createProfile('박서준'),
      ...createBirthday('2001', '1231'),
    },
  },
  {
    about: '전화번호가 없는 계정',
    accessToken: 'kakao-no-phone',
    id: 3003,
    terms: [],
    account: {
      has_phone_number: false,
      profile: createProfile('정다운'),
      ...createBirthday('1988', '0303'),
    },
  },
  {
    about: '프로필이 없는 계정',
    accessToken: 'kakao-no-profile',
    id: 3004,
    terms: [],
    account: {
      has_phone_number: true,
      phone_number: '+82 10-9999-0000',
      ...createBirthday('1993', '0909'),
    },
  },
];
