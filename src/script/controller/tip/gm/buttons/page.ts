import { logSink } from '../../../../../framework/base/log';
import { toggleBuildInfo } from '../switches';
import type { GmButton } from './button';

/** Phones move the page when their keyboard comes up. Apps and mini games have none. */
const { document } = globalThis as { document?: Document };

export const page: readonly GmButton[] = [
  { name: '主城建筑', run: toggleBuildInfo },
  { name: 'input1', run: () => document && scrollTo(0, 0) },
  {
    name: 'input2',
    run: () => {
      if (!document) return;
      const { clientHeight } = document.documentElement;
      scrollTo(0, 0);
      scrollTo(0, clientHeight);
      logSink.write('log', `scrollTo: ${clientHeight}`);
    },
  },
  { name: 'input3', run: () => document?.activeElement?.scrollIntoView({ block: 'center' }) },
];
