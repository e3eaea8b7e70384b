import { Game } from '../../../Game';
import type { Commands, Run, Steps } from '../Run';
import { pause } from '../waits';

/** How a section goes on. */
export const commands = {
  *delay({ time = 0 }: { readonly time?: number }): Steps {
    if (time > 0) yield* pause(time);
  },
  quitGuide(_params: object, run: Run): void {
    run.hasGivenUp = true;
  },
  guideCollect: ({ collect }: { readonly collect?: string }): void => Game.ModelMgr.ModelGuide.collect(collect),
} satisfies Commands;
