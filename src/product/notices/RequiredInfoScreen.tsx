/*
 * Lists the product facts from the route params, or five default rows that refer to the product
 * description.
 */
import { useRouteParams } from '../../navigation/useRouteParams';
import { IntermediaryNotice, NoticeLayout, NoticeSection } from './NoticeLayout';
import { TitleBodyWithDivider } from './TitleBodyWithDivider';

const defaultDisclosures = [
  '제조자',
  '제조국(원산지)',
  '제조연월(생산연월)',
  'A/S 책임자',
  'A/S 전화번호',
].map((title) => ({ title, contents: '상품상세참조' }));

/** The facts that a seller has to disclose about the product. */
export function RequiredInfoScreen() {
  // The defaults apply if `requiredInfo` is null or undefined; an empty array would show no rows.
  // Rows without contents are skipped, and `(선택)` is cut from titles.
  const { requiredInfo } = useRouteParams('RequiredInfoScreen');
  return (
    <NoticeLayout title="상품정보제공고시">
      <NoticeSection>
        {(requiredInfo ?? defaultDisclosures).map(
          ({ title, contents }) =>
            contents && (
              <TitleBodyWithDivider
                body={contents}
                key={title}
                title={(title ?? '').replace('(선택)', '')}
              />
            ),
        )}
      </NoticeSection>
      <IntermediaryNotice />
    </NoticeLayout>
  );
}
