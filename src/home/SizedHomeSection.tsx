import { observer } from 'mobx-react-lite';
import { injectedComponents } from '../navigation/injectedComponents';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { type HomeSectionName, homeSectionHeights } from './homeSections';

/** Keeps the room of a section above the products. */
export const SizedHomeSection = observer(function HomeSectionPlace({
  name,
}: {
  name: HomeSectionName;
}) {
  const height = homeSectionHeights[name](useZumivoWindowDimensions().width);
  return height > 0 && <injectedComponents.HomeSection height={height} name={name} />;
});
