import { useState } from 'react';
import { WebPage } from './WebPage';

/** The page of a screen, to be handed to its `HostedPage`. */
export const useWebPage = (): WebPage => useState(() => new WebPage())[0];
