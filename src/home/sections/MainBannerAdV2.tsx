/*
 * Queries the deals and converts them to slides for `MainBanner`. The fetch key comes from the
 * section boundary, and a new key makes the query run again.
 */
import { useMemo } from 'react';
import { graphql } from 'react-relay';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../../ui/screens/UnthrottledSuspense';
import type { MainBannerAdV2Query } from './__generated__/MainBannerAdV2Query.graphql';
import { MainBanner } from './MainBanner';

/** The main banner, loaded by GraphQL. */
export function MainBannerAdV2() {
  const { dealsV2 } = useLazyLoadQuery<MainBannerAdV2Query>(
    graphql`
      query MainBannerAdV2Query {
        dealsV2(dealType: "MAIN_BANNER_DEAL", sort: RECOMMENDATION_DESC) {
          _id
          createdAt
          dealType
          id
          imageUrl
          priceInfo {
            individualPrice
            teamPrice
          }
          title
          updatedAt
        }
      }
    `,
    {},
    { fetchKey: useFetchKey() },
  );
  // Drops deals without an ID, which a tap needs: `flatMap` turns `[]` into no slide. A `null`
  // picture becomes `undefined`, and `MainBanner` skips that slide. The memo keeps the same array
  // while `dealsV2` is unchanged.
  const slides = useMemo(
    () =>
      (dealsV2 ?? []).flatMap((deal) =>
        deal?._id
          ? { bannerId: deal._id, bannerImageUri: deal.imageUrl ?? undefined, title: deal.title }
          : [],
      ),
    [dealsV2],
  );
  return <MainBanner slides={slides} />;
}
