import { pickRandom, seededRandom } from './seededRandom';
import { stableId } from './stableId';

const surnames = '김이박최정강조윤장임한오서신권황안송류홍';
const givenNames =
  '민준 서연 도윤 하은 예준 지우 시우 수아 주원 서윤 지호 다은 준서 채원 현우 유진 건우 은서 우진 가은 성민 나연 태윤 소율 재현 미경 영수 정희 상철 순자'.split(
    ' ',
  );

export function createSeededBuyer(seed: string, origin: string) {
  const random = seededRandom(`buyer ${seed}`);
  return {
    _id: stableId(`buyer ${seed}`),
    name: `${pickRandom([...surnames], random)}${pickRandom(givenNames, random)}`,
    imageUri: random() < 0.6 ? `${origin}/pictures/people/${Math.floor(random() * 120)}.png` : null,
  };
}
