export interface Film {
  title: string;
  description: string;
  scenes: [picture: string, line: string][];
}

export const dramas: Film[] = [
  {
    title: '옆집 사장님',
    description: '택배를 잘못 받은 날, 모든 것이 바뀌었다',
    scenes: [
      ['package', '문 앞에 모르는 상자가 놓여 있다.'],
      ['house', '받는 사람은 302호. 우리 집은 301호.'],
      ['bell', '초인종을 누르자 낯익은 얼굴이 나왔다.'],
      ['briefcase', '“사장님이 왜 여기서 나오세요?”'],
      ['pot-of-food', '상자 속 찌개가 식기 전에 함께 먹기로 했다.'],
      ['red-heart', '내일 출근길은 조금 다를 것 같다.'],
    ],
  },
  {
    title: '팀장님은 공구 중',
    description: '낮에는 무서운 상사, 밤에는 공동구매 방장',
    scenes: [
      ['alarm-clock', '아침 9시. 사무실이 조용하다.'],
      ['memo', '“보고서, 오늘까지입니다.”'],
      ['mobile-phone', '밤 9시. “귤 공구, 두 명 남았어요!”'],
      ['tangerine', '방장의 말투가 어쩐지 귀에 익다.'],
      ['speech-balloon', '“팀장님… 저도 귤 한 상자요.”'],
      ['handshake', '그 뒤로 보고서에는 귤이 하나씩 붙어 왔다.'],
    ],
  },
  {
    title: '사과 한 상자의 약속',
    description: '10년 만에 도착한 사과 한 상자',
    scenes: [
      ['red-apple', '10년 만에 사과 한 상자가 도착했다.'],
      ['envelope', '‘나무가 다 자라면 보내 줄게.’'],
      ['seedling', '둘이 심은 작은 나무가 떠올랐다.'],
      ['bus', '첫차를 타고 마을로 갔다.'],
      ['deciduous-tree', '사과나무는 지붕보다 높이 자라 있었다.'],
      ['smiling-face-with-smiling-eyes', '“늦었지? 올해가 첫 수확이야.”'],
    ],
  },
  {
    title: '우리 동네 배달왕',
    description: '비 오는 밤의 마지막 주문',
    scenes: [
      ['cloud-with-rain', '비 오는 밤, 마지막 주문이 들어왔다.'],
      ['motor-scooter', '주소는 언덕 꼭대기 파란 대문.'],
      ['steaming-bowl', '국물은 한 방울도 흘리지 않았다.'],
      ['door', '문을 연 사람은 어린 시절의 맞수.'],
      ['trophy', '“역시 배달왕은 너였어.”'],
      ['sun', '비가 그칠 때까지 둘은 국수를 나눠 먹었다.'],
    ],
  },
];

export const videos: Film[] = [
  {
    title: '토마토가 자라는 30초',
    description: '씨앗에서 샐러드까지',
    scenes: [
      ['droplet', '씨앗을 심고 물을 한 컵 줬어요.'],
      ['seedling', '사흘째, 새싹이 고개를 들었어요.'],
      ['sun-with-face', '햇볕이 잘 드는 창가로 옮겼어요.'],
      ['blossom', '노란 꽃이 피었다 졌어요.'],
      ['tomato', '그 자리에 빨간 토마토가 열렸어요!'],
      ['green-salad', '오늘 저녁은 우리 집 샐러드예요.'],
    ],
  },
  {
    title: '고양이와 택배 상자',
    description: '주문한 건 제 것인데요',
    scenes: [
      ['package', '기다리던 택배가 왔어요.'],
      ['cat-face', '누군가 먼저 와 있네요.'],
      ['scissors', '조심조심 상자를 열었어요.'],
      ['yarn', '물건에는 관심이 없어요.'],
      ['grinning-cat-with-smiling-eyes', '상자가 마음에 드나 봐요.'],
      ['sleeping-face', '오늘도 상자는 고양이 차지예요.'],
    ],
  },
];
