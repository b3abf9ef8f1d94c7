import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { announce } from '../../platform/announce';

/** The last announced title, by route key. A remounted header must not announce the same title again. */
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
