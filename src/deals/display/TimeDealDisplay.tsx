/*
 * Loads the half-day deals, renders them and replaces a deal that has ended. The end travels as a
 * counter: the provider's callback raises it, and it reaches the query hook as its refetch key.
 * The refetch then asks for the display by id and falls back to the whole query if that finds
 * nothing.
 */
import { useCallback, useState } from 'react';
import { fetchQuery, graphql, useRelayEnvironment } from 'react-relay';
import { refetchUnpagedQuery } from '../../ui/loading/refetchUnpagedQuery';
import { useRelayQuery } from '../../ui/loading/useRelayQuery';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { SectionSkeleton } from '../../ui/screens/SectionSkeleton';
import reloadQuery, {
  type DisplayRendererProvider_DisplayQuery,
} from './__generated__/DisplayRendererProvider_DisplayQuery.graphql';
import type { TimeDealDisplayQueryQuery } from './__generated__/TimeDealDisplayQueryQuery.graphql';
import { DisplayRendererProvider } from './DisplayRendererProvider';
import { ProductGridSkeleton } from './VerticalScrollProductSectionRenderer';

/**
 * `id` is selected because the reload query takes it as its variable.
 */
const displayQuery = graphql`
  query TimeDealDisplayQueryQuery {
    display(_id: "halfDayDealDisplay") {
      id
      ...DisplayRendererProvider_Display
    }
  }
`;

/**
 * Loads the half-day deals. `TimeDealScreen` calls this hook first, so that the half-day deals are requested before the
 * other deals.
 */
export function useTimeDealDisplay(endedDealCount = 0) {
  const environment = useRelayEnvironment();
  return useRelayQuery<TimeDealDisplayQueryQuery>(
    displayQuery,
    {},
    {
      fetchKey: useFetchKey(),
      refetchKey: endedDealCount,
      // The result tells whether the refetch worked. A failed reload gives false and isn't thrown,
      // so the deals already on the screen can stay there.
      refetch: async ({ display }) => {
        // Without a display there is no id to reload by, so the whole query is needed.
        if (!display) return refetchUnpagedQuery(environment, displayQuery, {});
        const variables = { id: display.id };
        // The `await` in front of the second refetch matters: without it, a rejection would get
        // past this `catch`.
        try {
          const response = await fetchQuery<DisplayRendererProvider_DisplayQuery>(
            environment,
            reloadQuery,
            variables,
          ).toPromise();
          // If the backend has no next deal, the whole query is refetched, which removes the ended deal.
          return (
            Boolean(response?.node) || (await refetchUnpagedQuery(environment, displayQuery, {}))
          );
        } catch {
          return false;
        }
      },
    },
  );
}

const headerHeight = 163;

interface Props {
  enteringComponent: string;
  isFrom: string;
}

/** The half-day deals. */
export function TimeDealDisplay({ enteringComponent, isFrom }: Props) {
  // A count gives each ended deal a new key, which a flag that stays true could not do.
  const [endedDealCount, setEndedDealCount] = useState(0);
  const { data, hasFailed } = useTimeDealDisplay(endedDealCount);
  // The functional update needs no dependencies, so the callback keeps its identity across
  // renders.
  const handleDealEnded = useCallback(() => setEndedDealCount((count) => count + 1), []);
  // This check comes first, because a failure without data would otherwise show the skeleton
  // below.
  if (hasFailed) return null;
  if (!data)
    return (
      <>
        <SectionSkeleton height={headerHeight} />
        <ProductGridSkeleton columns={3} />
      </>
    );
  return (
    data.display && (
      <DisplayRendererProvider
        displayRef={data.display}
        enteringComponent={`${enteringComponent}_halfDayDeal`}
        isFrom={`${isFrom}_halfDayDeal`}
        onDealEnded={handleDealEnded}
      />
    )
  );
}
