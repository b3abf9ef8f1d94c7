/*
 * Hands the `ViewObserver` of a surrounding provider to descendants, or `undefined` without a
 * provider.
 */
import { createContext, useContext } from 'react';
import type { ViewObserver } from './ViewObserver';

export const IntersectionObserverContext = createContext<{ observer?: ViewObserver }>({});

export const useIntersectionObserverContext = () =>
  useContext(IntersectionObserverContext).observer;
