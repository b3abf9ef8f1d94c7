import { type TouchEvent, useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import type * as Android from './PullToRefresh';

const far = 64;
const farthest = 96;

/** Whether anything between the touched element and the list has been scrolled down. */
function isScrolled(touched: Element, list: Element) {
  for (let each: Element | null = touched; each && each !== list; each = each.parentElement) {
    if (each.scrollTop > 0) return true;
  }
  return false;
}

export const PullToRefresh: typeof Android.PullToRefresh = ({
  onRefresh,
  refreshing,
  children,
}) => {
  const start = useRef<number | null>(null);
  // What is drawn can be behind the finger that lets go.
  const pulled = useRef(0);
  const [distance, setDistance] = useState(0);
  if (!onRefresh) return children();

  const begin = (event: TouchEvent<HTMLElement>) => {
    const isAtTop = !refreshing && !isScrolled(event.target as Element, event.currentTarget);
    start.current = isAtTop ? (event.touches[0]?.clientY ?? null) : null;
  };
  const move = (event: TouchEvent<HTMLElement>) => {
    const finger = event.touches[0];
    if (!finger || start.current === null) return;
    const way = (finger.clientY - start.current) / 2;
    pulled.current = Math.max(0, Math.min(way, farthest));
    setDistance(pulled.current);
  };
  const end = () => {
    if (pulled.current >= far) onRefresh();
    start.current = null;
    pulled.current = 0;
    setDistance(0);
  };
  const shown = refreshing ? far : distance;
  return (
    <div
      onTouchCancel={end}
      onTouchEnd={end}
      onTouchMove={move}
      onTouchStart={begin}
      style={{
        display: 'flex',
        flex: 1,
        flexDirection: 'column',
        minHeight: 0,
        position: 'relative',
      }}
    >
      {shown > 0 && (
        <div
          aria-label="새로고침"
          role="status"
          style={{
            position: 'absolute',
            top: shown - 44,
            left: 'calc(50% - 20px)',
            zIndex: 1,
            padding: 10,
            borderRadius: 20,
            background: '#fff',
            boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
            opacity: refreshing ? 1 : shown / far,
          }}
        >
          <ActivityIndicator color="#FF3E3E" size={20} />
        </div>
      )}
      {children()}
    </div>
  );
};
