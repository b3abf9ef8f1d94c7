/*
 * Holds whether the product body is expanded and reports expanding and collapsing to the backend.
 * An empty string is sent if there is no visit ID.
 */
import { useCallback, useState } from 'react';
import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';

export function useExpandProductDetailBody() {
  const [bodyExpanded, setBodyExpanded] = useState(false);
  const handleExpandBody = useCallback(() => {
    BackendApis.setUserItemVisit(ItemStore.visitId ?? '', 'click_ItemZoom');
    setBodyExpanded(true);
  }, []);
  const handleCollapseBody = useCallback(() => {
    BackendApis.setUserItemVisit(ItemStore.visitId ?? '', 'click_ItemZoomClose');
    setBodyExpanded(false);
  }, []);
  // Going back collapses the body without reporting an event, unlike `handleCollapseBody`.
  const handleBackFromBody = useCallback(() => setBodyExpanded(false), []);
  return { bodyExpanded, handleExpandBody, handleCollapseBody, handleBackFromBody };
}
