import { BasicHeader } from '../ui/BasicHeader';

/** Heads a category that fills the whole screen. */
export const CategoryHeader = ({ title = '전체 상품' }: { title?: string }) => (
  <BasicHeader border title={title} />
);
