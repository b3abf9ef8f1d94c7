import { type TouchEvent, useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import type * as Android from './PullToRefresh';

const triggerDistance = 64;
const maxDistance = 96;

/** While the content is scrolled down, a pull must not refresh. */
function isScrolled(target: Element, list: Element) {
  for (let each: Element | null = target; each && each !== list; each = each.parentElement) {
    if (each.scrollTop > 0) return true;
  }
  return false;
}

export const PullToRefresh: typeof Android.PullToRefresh = ({
  onRefresh,
  refreshing,
  children,
}) => {
  const startY = useRef<number | null>(null);
  // Also stores the distance in a ref, because the state may be outdated in `endPull`.
  const pulledDistance = useRef(0);
  const [distance, setDistance] = useState(0);
  if (!onRefresh) return children();

  const startPull = (event: TouchEvent<HTMLElement>) => {
    const isAtTop = !refreshing && !isScrolled(event.target as Element, event.currentTarget);
    startY.current = isAtTop ? (event.touches[0]?.clientY ?? null) : null;
  };
  const movePull = (event: TouchEvent<HTMLElement>) => {
    const touch = event.touches[0];
    if (!touch || startY.current === null) return;
    const offset = (touch.clientY - startY.current) / 2;
    pulledDistance.current = Math.max(0, Math.min(offset, maxDistance));
    setDistance(pulledDistance.current);
  };
  const endPull = () => {
    if (pulledDistance.current >= triggerDistance) onRefresh();
    startY.current = null;
    pulledDistance.current = 0;
    setDistance(0);
  };
  const visibleDistance = refreshing ? triggerDistance : distance;
  return (
    <div
      onTouchCancel={endPull}
      onTouchEnd={endPull}
      onTouchMove={movePull}
      onTouchStart={startPull}
      style={{
        display: 'flex',
        flex: 1,
        flexDirection: 'column',
        minHeight: 0,
        position: 'relative',
      }}
    >
      {visibleDistance > 0 && (
        <div
          aria-label="새로고침"
          role="status"
          style={{
            position: 'absolute',
            top: visibleDistance - 44,
            left: 'calc(50% - 20px)',
            zIndex: 1,
            padding: 10,
            borderRadius: 20,
            background: '#fff',
            boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
            opacity: refreshing ? 1 : visibleDistance / triggerDistance,
          }}
        >
          <ActivityIndicator color="#FF3E3E" size={20} />
        </div>
      )}
      {children()}
    </div>
  );
};
