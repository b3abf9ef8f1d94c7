import { useState } from 'react';
import { Page } from './Page';

/** The page of a screen, to be handed to its `HostedPage`. */
export const usePage = (): Page => useState(() => new Page())[0];
