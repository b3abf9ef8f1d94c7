import { observer } from 'mobx-react-lite';
import type { HomeSectionProps } from '../navigation/injectedComponents';
import { SectionSkeleton } from '../ui/SectionSkeleton';
import { DeferredBundleStore } from './DeferredBundleStore';

/** What stands above the products does not hold them up: it comes with the deferred bundle, which they bring along. */
export const HomeSectionSlot = observer(function HomeSectionSlot(props: HomeSectionProps) {
  const Section = DeferredBundleStore.bundle?.HomeSection;
  return Section ? <Section {...props} /> : <SectionSkeleton height={props.height} />;
});
