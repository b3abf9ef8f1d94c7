import { BasicHeader } from '../ui/screens/BasicHeader';

export const CategoryHeader = ({ title = '전체 상품' }: { title?: string }) => (
  <BasicHeader border title={title} />
);
