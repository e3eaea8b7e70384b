import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { opensHub } from '../../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelActivityLantern } from './PanelActivityLantern';
import { PanelLanternAnswer } from './PanelLanternAnswer';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityLantern: CtrlActivityLantern;
  }
}

export class CtrlActivityLantern extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityLantern';

  static get instance(): CtrlActivityLantern {
    return only(CtrlActivityLantern);
  }

  readonly showActivityPanel = opensHub(PanelActivityLantern);

  /** Goes on with a question, or asks for a new one, which costs a ticket. */
  readonly showPanelLanternAnswer = opens(PanelLanternAnswer);

  /** Shows the question that the player hasn't answered yet. */
  async checkReShowAnswer(): Promise<void> {
    const question = Game.ModelMgr.ModelLantern.getAnswerData();
    if (question) await this.showPanelLanternAnswer(question);
  }
}
