import { observer } from 'mobx-react-lite';
import { injectedComponents } from '../navigation/injectedComponents';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { type HomeSectionName, homeSectionHeights } from './homeSections';

/** Reserves the section's height until the content has loaded. */
export const SizedHomeSection = observer(function SizedHomeSection({
  name,
}: {
  name: HomeSectionName;
}) {
  const height = homeSectionHeights[name](useZumivoWindowDimensions().width);
  return height > 0 && <injectedComponents.HomeSection height={height} name={name} />;
});
