import { dramas } from '../seeds/films';
import type { Feature } from '../server/Feature';

const webtoons = [
  ['함께 사는 아침', '냉장고가 비었다'],
  ['반 박스만 주세요', '이웃과 나누는 이야기'],
  ['야옹이네 과일 가게', '오늘의 추천은 귤'],
  ['택배가 왔어요', '문 앞의 작은 설렘'],
];

export const contentsTabFeature = (): Feature => ({
  rest: {
    'GET /backend/contents/load-contents': ({ origin }) => ({
      status: 200,
      data: [
        {
          _id: 'banner',
          contentType: 'banner_wempa_main',
          contentInfo: { src: `${origin}/pictures/shop/webtoons.png`, title: '오늘의 웹툰' },
        },
        ...dramas.map(({ title, description }, index) => ({
          _id: `drama-${index}`,
          contentType: 'shortdrama',
          contentInfo: {
            uniqueId: String(index + 1),
            src: `${origin}/pictures/people/${index * 3 + 1}.png`,
            title,
            description,
            priority: index,
          },
        })),
        ...webtoons.map(([title, description], index) => ({
          _id: `webtoon-${index}`,
          contentType: 'wempa',
          contentInfo: {
            uniqueId: String(index + 1),
            src: `${origin}/pictures/people/${index * 3}.png`,
            title,
            description,
            priority: index,
          },
        })),
      ],
    }),
  },
});
