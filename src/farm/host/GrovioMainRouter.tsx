import { observer } from 'mobx-react-lite';
import { UserStore } from '../../stores/UserStore';
import { GrovioMain } from './GrovioMain';
import { GrovioMainV2 } from './GrovioMainV2';

/** Shows version 2 of the farming game to users whose farm was migrated. */
export const GrovioMainRouter = observer(function GrovioMainRouter() {
  return UserStore.userInfo.permanentMarks?.grovioFlag === 'v2' ? <GrovioMainV2 /> : <GrovioMain />;
});
