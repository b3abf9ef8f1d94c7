import { addObjectParticle } from './addObjectParticle';

test.each(['물 10g을', '고급비료 1개를', '보상을', '포인트를', '3,000원을'])(
  '"%s" ends with the right object particle',
  (words) => {
    expect(addObjectParticle(words.slice(0, -1))).toBe(words);
  },
);
