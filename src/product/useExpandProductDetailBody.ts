import { useCallback, useState } from 'react';
import { BackendApis } from '../net/BackendApis';
import { useAndroidBack } from '../ui/useAndroidBack';

/** Whether the description is shown enlarged over the page. The back key ends that first. */
export function useExpandProductDetailBody(visitId: string) {
  const [bodyExpanded, setBodyExpanded] = useState(false);
  const handleExpandBody = useCallback(() => {
    BackendApis.setUserItemVisit(visitId, 'click_ItemZoom');
    setBodyExpanded(true);
  }, [visitId]);
  const handleCollapseBody = useCallback(() => {
    BackendApis.setUserItemVisit(visitId, 'click_ItemZoomClose');
    setBodyExpanded(false);
  }, [visitId]);
  useAndroidBack(
    bodyExpanded
      ? () => {
          setBodyExpanded(false);
          return true;
        }
      : undefined,
  );
  return { bodyExpanded, handleExpandBody, handleCollapseBody };
}
