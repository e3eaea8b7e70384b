import { toCome } from '../../../script/later';
import type { ExpeditionCheckpoint } from '../../../script/ref/rows/contests';

/** Of a checkpoint; without one of that which comes next. */
interface Asked {
  readonly ref?: ExpeditionCheckpoint;
  /** The map with its checkpoints was open, and comes back after the fight. */
  readonly openChapter?: boolean;
}

/** Screens that aren't built yet. Whoever builds one opens it from a file of its theme, and deletes it here. */
export const openers = {
  showPanelExpeditionChapterInfo: (_asked?: Asked): void => toCome(),
  showPanelExpeditionFight: (): void => toCome(),
};

type ToCome = typeof openers;

declare module '../CtrlExpedition' {
  interface CtrlExpedition extends ToCome {}
}
