import { render } from '@testing-library/react-native';
import { BaseWebView } from './BaseWebView';

test.each([
  ['loads an HTTPS page', true, { uri: 'https://shop.example/deals' }],
  ['renders HTML', true, { html: '<p>상품 설명</p>' }],
  ['refuses a javascript: URL', false, { uri: 'javascript:top.stolen=1' }],
  ['refuses a data: URL', false, { uri: 'data:text/html,<script>top.stolen=1</script>' }],
  ['refuses a file: URL', false, { uri: 'file:///data/user/0/session' }],
])('%s', (_label, isLoaded, source) => {
  expect(render(<BaseWebView source={source} />).toJSON() !== null).toBe(isLoaded);
});
