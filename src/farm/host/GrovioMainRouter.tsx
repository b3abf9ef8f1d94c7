import { observer } from 'mobx-react-lite';
import { UserStore } from '../../stores/UserStore';
import { GrovioMain } from './GrovioMain';
import { GrovioMainV2 } from './GrovioMainV2';

/** Shows `GrovioMainV2` to users whose farm has moved there. */
export const GrovioMainRouter = observer(function GrovioMainRouter() {
  return UserStore.userInfo.permanentMarks?.grovioFlag === 'v2' ? <GrovioMainV2 /> : <GrovioMain />;
});
