/*
 * Buttons that toggle the building info and scroll the page around the client; `input2` goes to
 * the top first and then logs what the scroll to the bottom returns.
 */
import { browser } from '../../../../../engine';
import { logSink } from '../../../../../framework/base/log';
import { toggleBuildInfo } from '../switches';
import type { GmButton } from './button';

export const page: readonly GmButton[] = [
  { name: '主城建筑', run: toggleBuildInfo },
  { name: 'input1', run: () => browser.scroll('top') },
  {
    name: 'input2',
    run: () => {
      browser.scroll('top');
      logSink.write('log', `scrollTo: ${browser.scroll('bottom')}`);
    },
  },
  { name: 'input3', run: () => browser.scroll('field') },
];
