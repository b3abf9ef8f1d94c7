import { observer } from 'mobx-react-lite';
import type { HomeSectionProps } from '../navigation/injectedComponents';
import { SectionSkeleton } from '../ui/screens/SectionSkeleton';
import { DeferredBundleStore } from './DeferredBundleStore';

/** Shows a placeholder until the section's code has loaded. The code loads late, so that the products appear first. */
export const HomeSectionSlot = observer(function HomeSectionSlot(props: HomeSectionProps) {
  const Section = DeferredBundleStore.bundle?.HomeSection;
  return Section ? <Section {...props} /> : <SectionSkeleton height={props.height} />;
});
