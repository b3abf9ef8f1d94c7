import type { ComponentProps } from 'react';
import { BlackText } from './BlackText';

export const Heading = (props: ComponentProps<typeof BlackText>) => (
  <BlackText accessibilityRole="header" fontSize={18} fontWeight="bold" {...props} />
);
