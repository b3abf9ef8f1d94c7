import { useCallback, useState } from 'react';
import { fetchQuery, graphql, useRelayEnvironment } from 'react-relay';
import { refetchQuery } from '../../ui/refetchQuery';
import { useFetchKey } from '../../ui/SectionBoundary';
import { SectionPlaceholder } from '../../ui/SectionPlaceholder';
import { useRelayQuery } from '../../ui/useRelayQuery';
import reloadQuery, {
  type DisplayRendererProvider_DisplayQuery,
} from './__generated__/DisplayRendererProvider_DisplayQuery.graphql';
import type { TimeDealDisplayQueryQuery } from './__generated__/TimeDealDisplayQueryQuery.graphql';
import { DisplayRendererProvider } from './DisplayRendererProvider';
import { ProductGridSkeleton } from './VerticalScrollProductSectionRenderer';

const displayQuery = graphql`
  query TimeDealDisplayQueryQuery {
    display(_id: "halfDayDealDisplay") {
      id
      ...DisplayRendererProvider_Display
    }
  }
`;

/** The screen uses it as well, to ask before anything below does: these deals are seen first, their products come last. */
export function useTimeDealDisplay(turns = 0) {
  const environment = useRelayEnvironment();
  return useRelayQuery<TimeDealDisplayQueryQuery>(
    displayQuery,
    {},
    {
      fetchKey: useFetchKey(),
      occasion: turns,
      renew: async ({ display }) => {
        if (!display) return refetchQuery(environment, displayQuery, {});
        const variables = { id: display.id };
        try {
          const answer = await fetchQuery<DisplayRendererProvider_DisplayQuery>(
            environment,
            reloadQuery,
            variables,
          ).toPromise();
          // Where no deal follows, there is no display any more.
          return Boolean(answer?.node) || (await refetchQuery(environment, displayQuery, {}));
        } catch {
          return false;
        }
      },
    },
  );
}

/** Of the title and the countdown above the products. */
const headHeight = 163;

interface Props {
  /** Of the list above which it stands. */
  enteringComponent: string;
  isFrom: string;
}

/** The deals of this half of the day, as the server describes them. */
export function TimeDealDisplay({ enteringComponent, isFrom }: Props) {
  const [turns, setTurns] = useState(0);
  const { data, hasFailed } = useTimeDealDisplay(turns);
  const countTurn = useCallback(() => setTurns((count) => count + 1), []);
  if (hasFailed) return null;
  if (!data)
    return (
      <>
        <SectionPlaceholder height={headHeight} />
        <ProductGridSkeleton columns={3} />
      </>
    );
  return (
    data.display && (
      <DisplayRendererProvider
        displayRef={data.display}
        enteringComponent={`${enteringComponent}_halfDayDeal`}
        isFrom={`${isFrom}_halfDayDeal`}
        onTurn={countTurn}
      />
    )
  );
}
