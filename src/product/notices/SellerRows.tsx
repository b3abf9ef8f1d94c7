/*
 * Maps a fixed list of titles and fields to rows. A missing seller or field leaves an empty body,
 * so the row and its title still appear.
 */
import type { SellerInfo } from '../../net/records/Order';
import { TitleBodyWithDivider } from './TitleBodyWithDivider';

const rows: [title: string, field: keyof SellerInfo][] = [
  ['상호/대표', 'sellerDisplayName'],
  ['전화 번호', 'contactNumber'],
  ['이메일', 'email'],
  ['주소', 'address'],
  ['통신판매업 신고번호', 'mailOrderBusinessNumber'],
  ['사업자 번호', 'businessRegistrationNumber'],
];

/** The seller's details that the law requires. */
export const SellerRows = ({ sellerInfo }: { sellerInfo?: Partial<SellerInfo> | null }) =>
  rows.map(([title, field]) => (
    <TitleBodyWithDivider body={String(sellerInfo?.[field] ?? '')} key={field} title={title} />
  ));
