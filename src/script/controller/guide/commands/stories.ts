import { Game } from '../../../Game';
import type { Talk } from '../dialogs/PanelDialog';
import type { Commands, Steps } from '../Run';
import { result } from '../waits';

interface Spoken extends Talk {
  /** 1: the city below answers to touches. */
  readonly chuantou?: number;
}

/** What the tutorial tells and shows. Each waits until it has begun; "waitPanel" waits until it is over. */
export const commands = {
  *talk(params: Spoken): Steps {
    const { CtrlGuide } = Game.CtrlMgr;
    yield* result<unknown>(params.chuantou === 1 ? CtrlGuide.showPanelDialogChuantou(params) : CtrlGuide.showPanelDialog(params));
  },

  *showStartDialogNews(): Steps {
    yield* result(Game.CtrlMgr.CtrlGuide.showPanelDance());
  },
  *showWarning(): Steps {
    yield* result(Game.CtrlMgr.CtrlGuide.showPanelWarning());
  },
  *showPanelGoodsFly({ key, refId }: { readonly key: string; readonly refId: number }): Steps {
    yield* result(Game.CtrlMgr.CtrlGuide.showPanelGoodsFly(key, refId));
  },
  *showAgeIcon(): Steps {
    yield* result(Game.CtrlMgr.CtrlGuide.showPanelAgeIconFly());
  },
  *showTimeChangeAni(): Steps {
    yield* result(Game.CtrlMgr.CtrlGuide.showPanelTaskTimeChangeAni());
  },
} satisfies Commands;
