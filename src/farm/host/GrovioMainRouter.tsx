import { observer } from 'mobx-react-lite';
import { UserStore } from '../../stores/UserStore';
import { GrovioMain } from './GrovioMain';
import { GrovioMainV2 } from './GrovioMainV2';

/** Some farms have moved to the newer page. */
export const GrovioMainRouter = observer(function GrovioMainRouter() {
  return UserStore.userInfo.permanentMarks?.grovioFlag === 'v2' ? <GrovioMainV2 /> : <GrovioMain />;
});
