import { useCallback, useEffect, useState } from 'react';
import { ItemStore } from '../stores/ItemStore';
import { ScreenLoading } from '../ui/ScreenLoading';
import { ScreenMessage } from '../ui/ScreenMessage';

/**
 * Stands in for a screen made of categories when the shop has opened without them, and asks for them. Its owner leaves once
 * they are there.
 */
export function CategoriesMissing() {
  const [isLoading, setIsLoading] = useState(true);
  const load = useCallback(() => {
    setIsLoading(true);
    ItemStore.initialLoadDataAssets()
      .catch(() => false)
      .then(() => setIsLoading(false));
  }, []);
  useEffect(load, [load]);
  return isLoading ? (
    <ScreenLoading />
  ) : (
    <ScreenMessage
      onRetry={load}
      text="잠시 후 다시 시도해 주세요."
      title="카테고리를 불러오지 못했어요"
    />
  );
}
