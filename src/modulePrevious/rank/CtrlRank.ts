/*
 * Gives the ranking panels one controller to open them, each by a method that `opens` makes from
 * the panel's class.
 */
import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelRank } from './PanelRank';
import { PanelRankHero, PanelRankLevel } from './PanelRankSingle';

/**
 * Merged into `Built` as a type only; this adds nothing at run time.
 */
declare module '../../script/controller/bundles' {
  interface Built {
    CtrlRank: CtrlRank;
  }
}

/** Opens the rankings. */
export class CtrlRank extends CtrlImpl {
  static override readonly __cname: string = 'CtrlRank';

  static get instance(): CtrlRank {
    return only(CtrlRank);
  }

  /** On a page by its name. */
  showPanelRank = opens(PanelRank);

  showPanelRankLevel = opens(PanelRankLevel);

  showPanelRankHero = opens(PanelRankHero);
}
