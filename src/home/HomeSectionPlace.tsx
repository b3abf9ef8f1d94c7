import { observer } from 'mobx-react-lite';
import { lentComponents } from '../navigation/lentComponents';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { type HomeSectionName, homeSections } from './homeSections';

/** Keeps the room of a section above the products. */
export const HomeSectionPlace = observer(function HomeSectionPlace({
  name,
}: {
  name: HomeSectionName;
}) {
  const height = homeSections[name](useZumivoWindowDimensions().width);
  return height > 0 && <lentComponents.HomeSection height={height} name={name} />;
});
