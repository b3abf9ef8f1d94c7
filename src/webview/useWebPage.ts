import { useState } from 'react';
import { WebPage } from './WebPage';

export const useWebPage = (): WebPage => useState(() => new WebPage())[0];
