import { createContext, useContext } from 'react';
import type { ViewObserver } from './ViewObserver';

export const IntersectionObserverContext = createContext<{ observer?: ViewObserver }>({});

/** Returns the observer of the scrolling list around the component. */
export const useIntersectionObserverContext = () =>
  useContext(IntersectionObserverContext).observer;
