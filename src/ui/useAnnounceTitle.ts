import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { announce } from '../platform/announce';

/** Titles that the screen reader has already read, by route key. A header can remount with the same title. */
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
