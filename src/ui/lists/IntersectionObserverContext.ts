import { createContext, useContext } from 'react';
import type { ViewObserver } from './ViewObserver';

export const IntersectionObserverContext = createContext<{ observer?: ViewObserver }>({});

/** The observer of the scrolling list that this is drawn in. */
export const useIntersectionObserverContext = () =>
  useContext(IntersectionObserverContext).observer;
