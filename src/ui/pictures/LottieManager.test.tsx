import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import sellerCoupon from '../../../assets/animations/animationSellerCoupon.json';
import { LottieManager } from './LottieManager';

test('passes its options to the player', async () => {
  await render(<LottieManager source="animationSellerCoupon" loop autoPlay cacheComposition />);
  expect(screen.root?.props).toMatchObject({
    sourceJson: JSON.stringify(sellerCoupon),
    autoPlay: true,
    loop: true,
    speed: 1,
    resizeMode: 'contain',
    cacheComposition: true,
  });
});

test.each([
  { source: undefined, style: undefined, box: { width: 200, height: 200 } },
  { source: 'NoSuchAnimation', style: { width: 40 }, box: { width: 40, height: 200 } },
])('renders an empty box if `source` is $source', async ({ source, style, box }) => {
  await render(<LottieManager source={source as undefined} style={style} />);
  expect(StyleSheet.flatten(screen.root?.props.style)).toEqual(box);
});
