import type { ComponentProps } from 'react';
import { BlackText } from './BlackText';

/** The title of a section, sheet or card, which screen readers announce as a heading. */
export const Heading = (props: ComponentProps<typeof BlackText>) => (
  <BlackText accessibilityRole="header" fontSize={18} fontWeight="bold" {...props} />
);
