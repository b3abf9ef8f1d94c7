import { observer } from 'mobx-react-lite';
import type { HomeSectionProps } from '../navigation/injectedComponents';
import { SectionSkeleton } from '../ui/SectionSkeleton';
import { DeferredBundleStore } from './DeferredBundleStore';

/** The code of home sections loads later, so that the products appear first. */
export const HomeSectionSlot = observer(function HomeSectionSlot(props: HomeSectionProps) {
  const Section = DeferredBundleStore.bundle?.HomeSection;
  return Section ? <Section {...props} /> : <SectionSkeleton height={props.height} />;
});
