import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { announce } from '../platform/announce';

/** By the key of each screen. Its header may be drawn anew, as when the content has come. */
const announcedTitles = new Map<string, string>();

/** Tells a listener which screen has opened. One that lies below another keeps quiet. */
export function useAnnounceTitle(title?: string | null) {
  const { isFocused } = useNavigation();
  const { key } = useRoute();
  useEffect(() => {
    if (!title || !isFocused() || announcedTitles.get(key) === title) return;
    announcedTitles.set(key, title);
    announce(title);
  }, [title, isFocused, key]);
}
