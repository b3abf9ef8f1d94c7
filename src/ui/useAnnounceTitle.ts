import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { announce } from '../platform/announce';

/** By route key. Prevents a second announcement when a header remounts. */
const announcedTitles = new Map<string, string>();

export function useAnnounceTitle(title?: string | null) {
  const { key } = useRoute();
  useFocusEffect(
    useCallback(() => {
      if (!title || announcedTitles.get(key) === title) return;
      announcedTitles.set(key, title);
      announce(title);
    }, [title, key]),
  );
}
