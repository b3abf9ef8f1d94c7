import { useState } from 'react';
import { WebPage } from './WebPage';

/** Creates the `WebPage` of a screen, to be passed to `BridgedPage`. */
export const useWebPage = (): WebPage => useState(() => new WebPage())[0];
