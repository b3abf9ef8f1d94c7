import { render } from '@testing-library/react-native';
import { BaseWebView } from './BaseWebView';

test.each([
  [true, { uri: 'https://shop.example/deals' }],
  [true, { html: '<p>상품 설명</p>' }],
  [false, { uri: 'javascript:top.stolen=1' }],
  [false, { uri: 'data:text/html,<script>top.stolen=1</script>' }],
  [false, { uri: 'file:///data/user/0/session' }],
])('whether a page loads is %s for %o', (isLoaded, source) => {
  expect(render(<BaseWebView source={source} />).toJSON() !== null).toBe(isLoaded);
});
