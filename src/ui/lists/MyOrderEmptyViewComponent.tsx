import { BasicEmptyView } from './BasicEmptyView';

export function MyOrderEmptyViewComponent() {
  return <BasicEmptyView text="아직 해당 내역이 없습니다." />;
}
