import type { ComponentProps } from 'react';
import { BlackText } from './BlackText';

/** The title of a section, a sheet or a card, as a screen reader finds it. */
export const Heading = (props: ComponentProps<typeof BlackText>) => (
  <BlackText accessibilityRole="header" fontSize={18} fontWeight="bold" {...props} />
);
