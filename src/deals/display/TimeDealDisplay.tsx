import { graphql } from 'react-relay';
import { useLazyLoadQuery } from '../../ui/Suspense';
import { useScreenAttempt } from '../../ui/screenLayout';
import { useQueryAnswer } from '../../ui/useQueryAnswer';
import type { TimeDealDisplayQueryQuery } from './__generated__/TimeDealDisplayQueryQuery.graphql';
import { DisplayRendererProvider } from './DisplayRendererProvider';

const displayQuery = graphql`
  query TimeDealDisplayQueryQuery {
    display(_id: "halfDayDealDisplay") {
      ...DisplayRendererProvider_Display
    }
  }
`;

/** Asks for the deals before anything below them does: they are seen first, and their products are asked for last. */
export const useTimeDealDisplayFirst = () =>
  useQueryAnswer(displayQuery, {}, { fetchKey: useScreenAttempt() });

interface Props {
  /** Of the list above which it stands. */
  enteringComponent: string;
  isFrom: string;
}

/** The deals of this half of the day, as the server describes them. */
export function TimeDealDisplay({ enteringComponent, isFrom }: Props) {
  const { display } = useLazyLoadQuery<TimeDealDisplayQueryQuery>(
    displayQuery,
    {},
    { fetchKey: useScreenAttempt() },
  );
  return (
    display && (
      <DisplayRendererProvider
        displayRef={display}
        enteringComponent={`${enteringComponent}_halfDayDeal`}
        isFrom={`${isFrom}_halfDayDeal`}
      />
    )
  );
}
