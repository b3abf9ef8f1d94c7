import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ListState } from './ListState';

const rest = { onRetry: () => {}, emptyText: '없음', endText: '끝' };
test.each([
  ['the first rows load', { count: 0, isLoading: true }, []],
  ['nothing was found', { count: 0, isLoading: false }, ['없음']],
  [
    'the first page failed',
    { count: 0, isLoading: false, hasFailed: true },
    ['불러오지 못했어요.', '다시 시도'],
  ],
  ['it is asked again', { count: 0, isLoading: true, hasFailed: true }, []],
  ['more can come', { count: 20, isLoading: false, hasMore: true }, []],
  [
    'a later page failed',
    { count: 20, isLoading: false, hasFailed: true },
    ['불러오지 못했어요.', '다시 시도'],
  ],
  ['all is there', { count: 20, isLoading: false }, ['끝']],
])('when %s', (_name, props, texts) => {
  render(<ListState {...rest} {...props} />);
  expect(screen.UNSAFE_queryAllByType(Text).map((text) => text.props.children)).toEqual(texts);
});
